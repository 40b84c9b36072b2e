#pragma once

#include "core/pools/GameObjectPullable.h"

namespace tarvello {

class IPlayerProfile;
class Label;

/// A gift card on the way: its gems, its worth, and whether the player has got that far.
class MilestoneItemPlane final : public GameObjectPullable {
public:
    struct GiftCard {
        int GemsCount = 0;
        float CurrencyPrice = 0;
    };

    void Describe(Fields& fields) override;
    void InitWithCard(const GiftCard& card, const IPlayerProfile& player);

    Ref<Label> CountGemsText;
    Ref<Label> CountDollardsText;
    Ref<Node> CompleteMark;
    Ref<Node> NotCompleteArrow;
};

}  // namespace tarvello
