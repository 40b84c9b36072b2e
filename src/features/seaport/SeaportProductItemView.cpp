/*
 * Draws one product line from `ItemModel` and passes its clicks on. The owner fills the model and
 * then calls UpdateView, as nothing here watches the model for changes. Lines are pooled: Retain
 * shows one again, and Release hides it and clears its icon and count.
 */
#include "features/seaport/SeaportProductItemView.h"

#include "core/utilities/UiUtilities.h"
#include "model/products/IProductsData.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "ui/tooltips/TooltipData.h"

namespace tarvello {

REGISTER_COMPONENTS(SeaportProductItemView);

void SeaportProductItemView::Describe(Fields& fields) {
    fields("ProductButton", _productButton)("ProductIcon", _productIcon)("CountText", _countText);
    fields("BuyButton", _buyButton)("BuyButtonText", _buyButtonText);
    fields("BuyState", _buyState)("FilledState", _filledState);
    fields("RedCounter", _redCounter)("GreenCounter", _greenCounter);
}

void SeaportProductItemView::OnEnable() {
    // Bound to the enabled time, so a line that is hidden and shown again by the pool does not
    // collect listeners.
    _productButton->OnClick.AddListener(WhileEnabled(), [this] {
        ShowTooltip();
        ItemClicked.Dispatch(*this);
    });
    _buyButton->OnClick.AddListener(WhileEnabled(), [this] { BuyClicked.Dispatch(*this); });
}

void SeaportProductItemView::UpdateView() {
    // One that is made while its panel is closed has not registered yet.
    RegisterWithContext();

    // One comparison drives all four markers, so they cannot disagree: 3 of 5 shows "3/5" with the
    // red counter and the buy state, 5 of 5 the green counter and the filled state.
    const bool isEnough = ItemModel.IsProductsEnough();
    _productIcon->SetSprite(jProductTextureContainer->GetProductSprite(ItemModel.ProductId));
    _countText->SetText(fmt::format("{}/{}", ItemModel.WarehouseCount, ItemModel.RequiredCount));
    _greenCounter->SetActive(isEnough);
    _filledState->SetActive(isEnough);
    _redCounter->SetActive(!isEnough);
    _buyState->SetActive(!isEnough);
    _buyButtonText->SetText(UiUtilities::GroupThousands(ItemModel.BuyPrice));
}

void SeaportProductItemView::SetInteractable(bool interactable) {
    _productButton->SetInteractable(interactable);
    _buyButton->SetInteractable(interactable);
}

void SeaportProductItemView::ShowTooltip() {
    // Only the id and the price are filled in; the price is that of the missing pieces, not of one
    // piece.
    Product product;
    product.ProductTypeID = ItemModel.ProductId;
    product.HardPrice = ItemModel.BuyPrice;
    jSignalOnNeedToShowTooltip->Dispatch(
        TooltipData::About(_productButton->GetNode().Require<RectTransform>(), product));
}

void SeaportProductItemView::Retain() {
    GetNode().SetActive(true);
}

void SeaportProductItemView::Release() {
    GetNode().SetActive(false);
    // The icon and the label may be unset here, so each is checked.
    if (_productIcon) _productIcon->SetSprite(nullptr);
    if (_countText) _countText->SetText("");
}

}  // namespace tarvello
