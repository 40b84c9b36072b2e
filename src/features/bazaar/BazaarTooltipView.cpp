/*
 * Shows what a chest may hold and its odds, and opens and closes by touch. `InitToolTip` draws the
 * products and labels and connects the button to `Show`, which then listens for the touch that
 * leads to `Hide`. Two scopes keep these connections apart: `_whileConnected` lasts through many
 * openings, `_whileOpen` only from `Show` to `Hide`.
 */
#include "features/bazaar/BazaarTooltipView.h"

#include "client/input/InputSignals.h"
#include "core/utilities/UiUtilities.h"
#include "features/bazaar/IBazaarService.h"
#include "model/icons/IIconProvider.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "platform/values/Find.h"
#include "platform/values/Format.h"

namespace tarvello {

REGISTER_COMPONENTS(BazaarTooltipView);

void BazaarTooltipView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("CommonProductImages", _commonProductImage)("CommonProductChance", _commonProductChance);
    fields("RareProductImages", _rareProductImage)("RareProductChance", _rareProductChance);
    fields("MoneyChance", _moneyChance)("Coins", _coins)("Number", _id)("OpenButton", ToolTipButton);
}

void BazaarTooltipView::InitToolTip(int chestType) {
    ToolTipButton->OnClick.AddUniqueListener(_whileConnected, this, &BazaarTooltipView::Show);
    ShowProducts(_commonProductImage, jBazaarService->CommonProducts);
    ShowProducts(_rareProductImage, jBazaarService->RareProducts);

    // The products above do not depend on the chest type, the odds do. Without a match the labels
    // keep the text they had, though the products are drawn and the button is connected.
    const auto* odds = FindBy(jBazaarService->SoukConfig().ChestsConfig, &BazaarChances::SlotId, chestType);
    if (!odds) return Log::Error("No bazaar config on game config for slot or chest {}", chestType);

    // The chances are fractions: 0.25 is shown as 25%.
    _commonProductChance->SetText(Format("{0}%", odds->CommonItemChance * 100));
    _rareProductChance->SetText(Format("{0}%", odds->SpecialItemChance * 100));
    _moneyChance->SetText(Format("{0}%", odds->KivoBucksChance * 100));
    _coins->SetText(UiUtilities::GroupThousands(odds->KivoCoins));
    _id->SetText(std::to_string(odds->SlotId + 1));
}

void BazaarTooltipView::ShowProducts(const std::vector<Ref<Image>>& images, const std::vector<SoukTopSlot>& products) {
    // The images set the limit. With 4 images, 6 products show the first 4, and 3 products leave
    // the last image hidden.
    for (size_t index = 0; index < images.size(); ++index) {
        const bool hasProduct = index < products.size();
        images[index]->GetNode().SetActive(hasProduct);
        if (hasProduct) images[index]->SetSprite(jIconProvider->GetProductSprite(products[index].ProductId));
    }
}

void BazaarTooltipView::Show() {
    GetNode().SetActive(true);
    jSignalOnBeginTouch->AddUniqueListener(_whileOpen, this, &BazaarTooltipView::Hide);
}

void BazaarTooltipView::Hide() {
    GetNode().SetActive(false);
    // Ends the touch listener, so that touches do not call `Hide` while the tooltip is closed.
    _whileOpen.Reset();
}

}  // namespace tarvello
