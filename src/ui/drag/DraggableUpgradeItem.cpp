/*
 * Fills a slot with one product that an upgrade needs and shows how the player stands on it.
 * SetProduct reads the owned count, stores the product and derives the status, and the marks,
 * counter and icons follow from these; SetEmpty takes the product away and hides the slot. A press
 * lights the background and starts the hold, and an allowed drag ends that hold before the base
 * class takes the drag over.
 */
#include "ui/drag/DraggableUpgradeItem.h"

#include "model/icons/IIconProvider.h"
#include "model/player/IPlayerResources.h"
#include "model/products/IProductsData.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(DraggableUpgradeItem);

}  // namespace

void DraggableUpgradeItem::Describe(Fields& fields) {
    fields("BackgroundHighlight", _backgroundHighlight)("ReadyMark", _readyMark)("SpecialOrderImage",
                                                                                 _specialOrderImage);
    fields("ProductCounterText", _productCounterText)("ProductCounterBack", _productCounterBack);
    fields("ProductsEnoughCounter", _productsEnoughCounter)("ProductsNotEnoughCounter", _productsNotEnoughCounter);
}

void DraggableUpgradeItem::SetProduct(const ProductForUpgrade& product) {
    using enum DraggableUpgradeItemStatus;
    const int owned = jPlayerResources->GetProductCount(product.ProductID);
    _product = product;
    // Being loaded wins over the count. With 5 needed, 3 owned gives ProductsNotEnought and the
    // counter "3/5", while 5 owned gives ProductsEnought.
    _status = product.IsLoaded ? Loaded : owned < product.ProductsCount ? ProductsNotEnought : ProductsEnought;

    ParentTransform().SetActive(true);
    SetHighlightedBackground(false);
    _readyMark->SetActive(product.IsLoaded);
    // A loaded product hides its counter, so the colour chosen next matters only for the other two
    // states.
    _productCounterBack->GetNode().SetActive(!product.IsLoaded);
    _productCounterBack->SetColor(_status == ProductsEnought ? _productsEnoughCounter : _productsNotEnoughCounter);
    _productCounterText->SetText(fmt::format("{}/{}", owned, product.ProductsCount));
    SetItem(jIconProvider->GetProductSprite(product.ProductID), false);
    SetSpecialImage();
}

void DraggableUpgradeItem::SetSpecialImage() {
    if (!_specialOrderImage) return;
    // This dereferences _product, so SetProduct has to store it before it calls here.
    const Product* product = jProductsData->GetProduct(_product->ProductID);
    // A product without data is treated like one without an icon: the image is hidden.
    const SpriteRef icon = product ? jIconProvider->GetSpecialOrderIcon(product->SpecialOrder) : nullptr;
    _specialOrderImage->SetSprite(icon);
    _specialOrderImage->GetNode().SetActive(icon != nullptr);
}

void DraggableUpgradeItem::SetEmpty() {
    HoverDraggableItem::SetEmpty();
    _product.reset();
    _status = DraggableUpgradeItemStatus::Empty;
    ParentTransform().SetActive(false);
}

void DraggableUpgradeItem::SetHighlightedBackground(bool highlighted) {
    _backgroundHighlight->SetActive(highlighted);
}

void DraggableUpgradeItem::OnPointerDown(const Pointer& pointer) {
    HoverDraggableItem::OnPointerDown(pointer);
    SetHighlightedBackground(true);
    StartHold();
}

void DraggableUpgradeItem::OnPointerUp(const Pointer& pointer) {
    HoverDraggableItem::OnPointerUp(pointer);
    SetHighlightedBackground(false);
}

void DraggableUpgradeItem::OnBeginDrag(const Pointer& pointer) {
    // A refused drag returns before the hold is stopped, so the press goes on as it was.
    if (!CanBeDragged() || !IsDragNow()) return;
    StopHold();
    OnHoldedCancelSignal.Dispatch(*this);
    SetHighlightedBackground(false);
    HoverDraggableItem::OnBeginDrag(pointer);
}

}  // namespace tarvello
