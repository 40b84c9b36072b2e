/*
 * Shows one chest offer and reports a wish to buy it. Initialize keeps a copy of the offer and
 * fills the labels, picture and tooltip from it. A click then dispatches BuyClicked with the view,
 * whose LootBoxOffer tells the listener which chest is meant; the view itself charges nothing.
 */
#include "features/bazaar/BazaarChestView.h"

#include "core/utilities/UiUtilities.h"
#include "features/bazaar/BazaarTooltipView.h"
#include "model/icons/IIconProvider.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(BazaarChestView);

void BazaarChestView::Describe(Fields& fields) {
    fields("PriceText", _priceText)("CoinsText", _coinsText)("RewardBoxImage", _rewardBoxImage);
    fields("PurchaseButton", PurchaseButton)("Tooltip", Tooltip);
}

void BazaarChestView::OnEnable() {
    PurchaseButton->OnClick.AddListener(WhileEnabled(), [this] { BuyClicked.Dispatch(*this); });
}

void BazaarChestView::Initialize(const BazaarLootBox& lootBox) {
    LootBoxOffer = lootBox;
    _coinsText->SetText('+' + UiUtilities::GroupThousands(lootBox.BoxReward.KivoCoins));
    _priceText->SetText(UiUtilities::GroupThousands(lootBox.BoxPrice));
    _rewardBoxImage->SetSprite(jIconProvider->GetRewardBoxSprite(lootBox.Id));
    // Done hides the button, so a reused view has to show it again.
    PurchaseButton->GetNode().SetActive(true);
    Tooltip->InitToolTip(lootBox.Id);
}

void BazaarChestView::Done() {
    PurchaseButton->GetNode().SetActive(false);
    Tooltip->DisconnectButton();
    Tooltip->Hide();
}

}  // namespace tarvello
