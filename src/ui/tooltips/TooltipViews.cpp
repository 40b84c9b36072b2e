/*
 * Shows, fills and places the tooltips. Show in the base class stores the request and activates
 * the node, and the subclass then writes its texts in OnShow and places the body last, when its
 * content is known. Hide clears the request and calls its hide action. The two simpler views put
 * the body above the item and the product card puts it to one side, but both ways end in
 * KeepOnScreen.
 */
#include "ui/tooltips/TooltipViews.h"

#include "core/utilities/UiUtilities.h"
#include "model/player/IPlayerResources.h"
#include "model/products/IProductService.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/canvas/pointer/EventTrigger.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "platform/reactive/Timers.h"
#include "ui/framework/IUIManager.h"
#include "ui/popups/IPopupManager.h"
#include "ui/popups/NotEnoughResourcesPopupView.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(SimpleTooltip, SimpleTooltipWithDescription, SpecialItemsTooltip);

// Corners 0 and 2 are taken as opposite ones, which is enough to span an upright rectangle.
Rect OnScreen(const RectTransform& rect) {
    const auto corners = rect.WorldCorners();
    return Rect::Between(corners[0], corners[2]);
}

}  // namespace

void TooltipView::Describe(Fields& fields) {
    fields("Body", _body);
}

void TooltipView::Show(const TooltipData& data) {
    Data = data;
    _isVisible = true;
    GetNode().SetActive(true);
    OnShow();
    data.OnTooltipShowAction();
}

void TooltipView::Hide() {
    // The flag is cleared in the same step that tests it, so a hide action that calls Hide again
    // only gets the warning.
    if (!std::exchange(_isVisible, false)) return Log::Warning("Not expected Hide tooltip call.");
    GetNode().SetActive(false);
    // Data is emptied before the action runs, so a request shown from within the action isn't
    // wiped afterwards.
    std::exchange(Data, {}).OnTooltipHideAction();
}

void TooltipView::PlaceAboveItem() {
    if (!Data.ItemTransform) return;
    const Rect item = OnScreen(*Data.ItemTransform);
    _body->GetNode().SetPosition({item.Center().x, item.Max().y, 0});
    KeepOnScreen();
}

void TooltipView::KeepOnScreen() {
    // The texts may just have changed, so the layout is brought up to date before the body is
    // measured.
    _body->UpdateLayout();
    const Rect screen = OnScreen(jUiManager->OverlayCanvasTransform());
    const Rect body = OnScreen(*_body);
    // For a body that fits, at most one term per axis is not zero. With a screen from 0 to 1000
    // and a body from 950 to 1100, the first gives 0 and the second -100, which moves the body
    // back by 100.
    const Vec2 push = glm::max(screen.Min() - body.Min(), 0.0f) + glm::min(screen.Max() - body.Max(), 0.0f);
    _body->GetNode().SetPosition(_body->GetNode().Position() + Vec3{push, 0});
}

void SimpleTooltip::Describe(Fields& fields) {
    TooltipView::Describe(fields);
    fields("ProductName", _productName);
}

void SimpleTooltip::OnShow() {
    _productName->SetText(Data.Message);
    PlaceAboveItem();
}

void SimpleTooltipWithDescription::Describe(Fields& fields) {
    TooltipView::Describe(fields);
    fields("ProductName", _productName)("Description", _description);
}

void SimpleTooltipWithDescription::OnShow() {
    // Read without a test, as TooltipsManager turns away a ProductItems request that names no
    // product.
    const Id_Product id = Data.ProductItem->ProductTypeID;
    _productName->SetText(jProductService->GetProductName(id));
    _description->SetText(jProductService->GetProductDescription(id));
    PlaceAboveItem();
}

void SpecialItemsTooltip::Describe(Fields& fields) {
    TooltipView::Describe(fields);
    fields("TooltipTitle", _tooltipTitle)("TooltipDescription", _tooltipDescription)("HardCost", _hardCost);
    fields("BuyButton", _buyButton)("GoToButton", _goToButton)("GoToButtonTittle", _goToButtonTittle);
    fields("OverlayEventTrigger", _overlayEventTrigger)("LeftCorner", _leftCorner)("RightCorner", _rightCorner);
}

void SpecialItemsTooltip::PostConstruct() {
    _buyButton->OnClick.AddListener(this, &SpecialItemsTooltip::OnBuyButtonClick);
    _goToButton->OnClick.AddListener(this, &SpecialItemsTooltip::OnGoToButtonClick);
    // A frame later, or the map would find nothing in the way of this press and take it for its own.
    _overlayEventTrigger->OnPointerDown.AddListener(this, [this] {
        After(0.001, {WhileEnabled(), [this] { Hide(); }});
    });
}

void SpecialItemsTooltip::OnShow() {
    const Id_Product id = Data.ProductItem->ProductTypeID;
    // Zero or less when the player has enough, which hides the buy button. With 10 needed, 4 owned
    // and a HardPrice of 3, 6 are missing and the cost reads 18.
    const int missing = Data.ProductAmount - jPlayerResources->GetProductCount(id);
    _tooltipTitle->SetText(jProductService->GetProductName(id));
    _tooltipDescription->SetText(jProductService->GetProductDescription(id));
    _hardCost->SetText(UiUtilities::GroupThousands(missing * Data.ProductItem->HardPrice));
    _buyButton->GetNode().SetActive(missing > 0);
    _goToButtonTittle->SetText(jProductService->GetProductGoToText(id));
    _goToButton->GetNode().SetActive(jProductService->CanGoToBuildingByProduct(id));
    SetTooltipPosition();
}

// On the side towards the middle of the screen.
void SpecialItemsTooltip::SetTooltipPosition() {
    if (!Data.ItemTransform) return;
    const Vec3 item = Data.ItemTransform->WorldCenter();
    const bool isOnLeft = item.x < GetNode().Require<RectTransform>().WorldCenter().x;
    _leftCorner->SetActive(isOnLeft);
    _rightCorner->SetActive(!isOnLeft);
    // The pivot is the point of the body that lands on the item. At -0.2 it lies a fifth of the
    // width outside the left edge, so a card 200 wide stands 40 to the right of the item's centre;
    // 1.2 mirrors this.
    _body->SetPivot({isOnLeft ? -0.2f : 1.2f, 0.5f});
    _body->GetNode().SetPosition(item);
    KeepOnScreen();
}

void SpecialItemsTooltip::OnBuyButtonClick() {
    // Built before Hide, which empties Data. It holds the whole amount needed, not only the
    // missing part.
    const Price price = Price::Goods({{Data.ProductItem->ProductTypeID, Data.ProductAmount}});
    jPopupManager->Show(NotEnoughResourcesPopupSettings{price});
    if (IsVisible()) Hide();
}

// The requester's action may close this tooltip already.
void SpecialItemsTooltip::OnGoToButtonClick() {
    // A copy, since Hide empties Data while the action and the product are still needed.
    const TooltipData shown = Data;
    shown.OnGoToClickAction();
    if (IsVisible()) Hide();
    jProductService->GoToBuildingByProduct(shown.ProductItem->ProductTypeID);
}

}  // namespace tarvello
