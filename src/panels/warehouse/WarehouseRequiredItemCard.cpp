/*
 * Draws one required product of a warehouse upgrade as either short or sufficient. UpdateProduct
 * stores the model and derives the price label and the state from it, and ShowEnough switches the
 * two views and the background. Clicks go out as signals that carry the card itself, or through
 * the help callback.
 */
#include "panels/warehouse/WarehouseRequiredItemCard.h"

#include "core/utilities/UiUtilities.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(WarehouseRequiredItemCard);

void WarehouseRequiredItemCard::Background::Describe(Fields& fields) {
    fields("Outer", Outer)("Inner", Inner);
}

void WarehouseRequiredItemCard::Describe(Fields& fields) {
    ReqiredItemCard::Describe(fields);
    fields("LessThanRequiredView", _lessThanRequiredView)("EqualToRequiredView", _equalToRequiredView);
    fields("BuyButton", _buyButton)("HelpButton", _helpButton)("CostText", _costText);
    fields("BackgroundImage", _backgroundImage)("InnerBackgroundImage", _innerBackgroundImage);
    fields("SpecialOrderImage", _specialOrderImage)("Normal", _normal)("Enough", _enough)("Selected", _active);
}

void WarehouseRequiredItemCard::OnCreate() {
    _buyButton->OnClick.AddListener(this, &WarehouseRequiredItemCard::OnBuyButtonClick);
    if (_helpButton) _helpButton->OnClick.AddListener(this, &WarehouseRequiredItemCard::OnAskFriendButtonClick);
}

// The model's Product must be set, because ItemCost reads its price. With 10 required, 7 stored
// and a price of 5, 3 are missing and the label shows 15.
void WarehouseRequiredItemCard::UpdateProduct(WarehouseRequiredItemModel model, Callback<> helpCallback) {
    _productData = std::move(model);
    _helpCallback = std::move(helpCallback);
    ReqiredItemCard::UpdateProduct(_productData.ActualCount, _productData.RequiredCount, _productData.ProductSprite);
    _specialOrderImage->SetSprite(_productData.SpecialIcon);
    _specialOrderImage->SetEnabled(_productData.SpecialIcon != nullptr);
    _costText->SetText(UiUtilities::GroupThousands(_productData.ItemCost()));
    // With a surplus the cost is zero or negative, so the label is hidden.
    _costText->SetEnabled(_productData.ItemCost() > 0);
    ShowEnough(_productData.MissingAmount() <= 0);
}

// Changes only the look: the counts in the model stay as they were until the next UpdateProduct.
void WarehouseRequiredItemCard::SetEnough() {
    ShowEnough(true);
    RequirementsCounterBack->SetColor(EqualToRequiredBackgr);
}

void WarehouseRequiredItemCard::Clear() {
    // Product becomes null with this, so ItemCost must not be called on the model until the card
    // is filled again.
    _productData = {};
    GetNode().SetActive(false);
}

void WarehouseRequiredItemCard::ShowEnough(bool isEnough) {
    // Set before Deselect, which picks the background by this flag. Any selection highlight is
    // lost here as well.
    _isEnough = isEnough;
    _lessThanRequiredView->SetActive(!isEnough);
    _equalToRequiredView->SetActive(isEnough);
    Deselect();
}

void WarehouseRequiredItemCard::Paint(const Background& background) {
    _backgroundImage->SetColor(background.Outer);
    _innerBackgroundImage->SetColor(background.Inner);
}

}  // namespace tarvello
