#pragma once

#include "model/quests/IAwardAction.h"
#include "platform/inject/Inject.h"
#include "ui/rewards/AddRewardItemSignal.h"

namespace tarvello {

class IGameCamera;

/// The counter that an award flies to: the warehouse, unless it has one of its own.
constexpr FlyDestinationType FlyDestinationOf(AwardActionTypes award) {
    switch (award) {
        case AwardActionTypes::SoftCurrency: return FlyDestinationType::SoftCoins;
        case AwardActionTypes::PremiumCurrency: return FlyDestinationType::PremiumCoins;
        case AwardActionTypes::Experience: return FlyDestinationType::Experience;
        case AwardActionTypes::KivoGems: return FlyDestinationType::KivoGems;
        case AwardActionTypes::GoldBars: return FlyDestinationType::GoldCurrency;
        default: return FlyDestinationType::Warehouse;
    }
}

/// Sends a gain flying from a point of the interface, where `AddRewardItemSignal` starts it in the world.
class RewardFlights final : public Injectable {
public:
    void Fly(FlyDestinationType target, Vec3 screenPoint, int amount, SpriteRef sprite = nullptr,
             Ref<RectTransform> destination = {}) const;

private:
    Inject<AddRewardItemSignal> jAddRewardItemSignal{this};
    Inject<IGameCamera> jGameCamera{this};
};

}  // namespace tarvello
