#pragma once

#include "features/bazaar/SoukData.h"
#include "platform/context/View.h"
#include "platform/object/Signal.h"

namespace tarvello {

class BazaarTooltipView;
class Button;
class IIconProvider;
class Image;
class Label;

/// A chest on offer, with its price, its coins and a way to its odds.
class BazaarChestView final : public View {
public:
    void Describe(Fields& fields) override;

    void Initialize(const BazaarLootBox& lootBox);
    /// Until the next chest is there, it offers nothing.
    void Done();

    BazaarLootBox LootBoxOffer;
    Ref<Button> PurchaseButton;
    Ref<BazaarTooltipView> Tooltip;

    Signal<BazaarChestView&> BuyClicked;

private:
    void OnEnable() override;

    Inject<IIconProvider> jIconProvider{this};

    Ref<Label> _priceText;
    Ref<Label> _coinsText;
    Ref<Image> _rewardBoxImage;
};

}  // namespace tarvello
