#pragma once

#include "quests/awards/IAwardAction.h"
#include "ui/rewards/AddRewardItemSignal.h"

namespace tarvello {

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

}  // namespace tarvello
