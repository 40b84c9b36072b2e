/*
 * Lets the player pick one stored product from a list and returns its id through a callback.
 * Initialize takes a pooled view for each product, clicks go through Toggle, and Confirm reports
 * the choice. The views in use, the selected one and the confirm button's state change together,
 * and ClearProducts resets all three.
 */
#include "panels/warehouse/WarehouseSelectionPopup.h"

#include "core/utilities/UiUtilities.h"
#include "model/icons/IIconProvider.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(WarehouseSelectionProductView, WarehouseSelectionPopupView);

WarehouseSelectionPopupSettings::WarehouseSelectionPopupSettings(ProductCounts warehouseProducts,
                                                                 Callback<Id_Product> productSelectedCallback)
    : BasePopupSettings(TypeId::Of<WarehouseSelectionPopupView>()),
      WarehouseProducts(std::move(warehouseProducts)),
      ProductSelectedCallback(std::move(productSelectedCallback)) {}

void WarehouseSelectionProductView::Describe(Fields& fields) {
    fields("ProductIconImage", _productIconImage)("ProductCountText", _productCountText);
    fields("SelectButton", _selectButton)("BackgroundImage", _backgroundImage);
    fields("NotSelectedBackground", _notSelectedBackground)("SelectedBackground", _selectedBackground);
}

void WarehouseSelectionProductView::OnCreate() {
    _selectButton->Bind(this, Model.Clicked);
    // The view paints itself from its model, so the popup only sets values and doesn't touch the
    // labels or images.
    Model.ProductSprite.Subscribe(this, [this](const SpriteRef& sprite) { _productIconImage->SetSprite(sprite); });
    Model.ProductCount.Subscribe(this,
                                 [this](int count) { _productCountText->SetText(UiUtilities::GroupThousands(count)); });
    Model.Selected.Subscribe(this, [this](bool selected) {
        _backgroundImage->SetColor(selected ? _selectedBackground : _notSelectedBackground);
    });
}

void WarehouseSelectionProductView::Release() {
    GetNode().SetActive(false);
    _productIconImage->SetSprite(nullptr);
    // Reset through the model, so the subscription also restores the background before the view is
    // used again.
    Model.Selected.Set(false);
}

void WarehouseSelectionPopupView::Describe(Fields& fields) {
    BasePopupView::Describe(fields);
    fields("ProductTemplate", _productTemplate)("ProductsParentPanel", _productsParentPanel);
    fields("EmptyText", _emptyText)("ConfirmButton", _confirmButton);
}

void WarehouseSelectionPopupView::Initialize(PopupSettingsPtr settings) {
    BasePopupView::Initialize(std::move(settings));
    // The pool needs its provider before AddProduct first takes a view from it.
    _productItemsPool.SetInstanceProvider(PrefabInstanceProvider(_productTemplate, _productsParentPanel));
    ClearProducts();
    for (const auto& [product, count] : Settings<WarehouseSelectionPopupSettings>().WarehouseProducts)
        AddProduct(product, count);
    _emptyText->SetActive(_visibleProductViews.empty());
    _confirmButton->GetNode().SetActive(!_visibleProductViews.empty());
    _confirmButton->OnClick.AddListener(WhileOpen(), this, &WarehouseSelectionPopupView::Confirm);
}

// The list goes first, since the answer may open the popup again.
void WarehouseSelectionPopupView::Hide() {
    ClearProducts();
    BasePopupView::Hide();
}

void WarehouseSelectionPopupView::OnUpdate() {
    // Without a callback there is no one to take the choice, so the popup closes itself.
    Settings<WarehouseSelectionPopupSettings>().ProductSelectedCallback ? BasePopupView::OnUpdate() : Hide();
}

void WarehouseSelectionPopupView::AddProduct(Id_Product product, int count) {
    WarehouseSelectionProductView& view = *_visibleProductViews.emplace_back(_productItemsPool.Pop());
    // A reused view may sit anywhere among its siblings. Moving it to the end keeps the display in
    // the order in which products are added.
    view.GetNode().SetAsLastSibling();
    view.Model.ProductCount.SetAndNotify(count);
    // Release blanks the image without changing the model's sprite, so the notification is needed
    // even when the same product returns.
    view.Model.ProductSprite.SetAndNotify(jIconProvider->GetProductSprite(product));
    view.Model.ProductId.SetAndNotify(product);
    view.Model.Clicked.Executed.AddListener(view.Lease(), [this, &view] { Toggle(view); });
}

void WarehouseSelectionPopupView::ClearProducts() {
    // The list is emptied before the views go back, so nothing run by Push can find a returned
    // view in it.
    for (const auto& view : std::exchange(_visibleProductViews, {})) _productItemsPool.Push(view);
    _selected = nullptr;
    _confirmButton->SetInteractable(false);
}

void WarehouseSelectionPopupView::Toggle(WarehouseSelectionProductView& clicked) {
    // A second click on the selected product clears the choice. With A selected, clicking B moves
    // the choice to B, and clicking B again leaves none.
    _selected = _selected.Get() == &clicked ? nullptr : &clicked;
    for (const auto& view : _visibleProductViews) view->Model.Selected.Set(view == _selected);
    _confirmButton->SetInteractable(static_cast<bool>(_selected));
}

void WarehouseSelectionPopupView::Confirm() {
    if (!_selected) return;
    // A copy, so the call doesn't depend on the settings staying in place while it runs.
    const Callback<Id_Product> onSelected = Settings<WarehouseSelectionPopupSettings>().ProductSelectedCallback;
    // The id is read before the popup closes, because Hide clears the selection.
    onSelected(_selected->Model.ProductId.Value());
    OnOkButtonClick();
}

}  // namespace tarvello
