/*
 * Holds the accept and cancel buttons of a placement beside a stretch of the map and turns their
 * clicks into signals. ShowButtonsAt stores two world points, and each late update places the
 * buttons again from them while they are active, so they keep up with the camera. The model's two
 * properties decide whether each button can be pressed.
 */
#include "panels/shop/ConstractConfirmPanelView.h"

#include "client/camera/IGameCamera.h"
#include "mapview/MapObjectView.h"
#include "panels/common/OverBuilding.h"
#include "platform/canvas/controls/Button.h"
#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(ConstractConfirmPanelView);

void ConstractConfirmPanelView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("Buttons", _buttons)("AcceptButton", _acceptButton)("CancelButton", _cancelButton);
}

void ConstractConfirmPanelView::PostConstruct() {
    jModel->isAcceptButtonEnabled.Subscribe(_acceptButton.Get(), &Button::SetInteractable);
    jModel->isCancelButtonEnabled.Subscribe(_cancelButton.Get(), &Button::SetInteractable);
    _acceptButton->OnClick.AddListener(this, &ConstractConfirmPanelView::OnAcceptClicked);
    _cancelButton->OnClick.AddListener(this, &ConstractConfirmPanelView::OnCancelClicked);
}

void ConstractConfirmPanelView::SetTarget(MapObjectView* view) {
    _constructedObjectView = view;
}

void ConstractConfirmPanelView::ShowButtonsAt(Vec3 top, Vec3 bottom) {
    _top = top;
    _bottom = bottom;
    _buttons->SetActive(true);
    // Places the buttons at once, so they do not appear at their old position until the next late
    // update.
    OnLateUpdate();
}

void ConstractConfirmPanelView::HideButtons() {
    _buttons->SetActive(false);
}

void ConstractConfirmPanelView::OnLateUpdate() {
    if (!_buttons->IsActive()) return;
    auto& buttons = _buttons->Require<RectTransform>();
    // With a pivot of 0 the bottom edge sits on `_top`; the second attempt uses 1, so the buttons
    // hang down from `_bottom`.
    buttons.SetPivot({0.5f, 0});
    if (PlaceOverMap(buttons, *jGameCamera, _top)) return;
    buttons.SetPivot({0.5f, 1});
    PlaceOverMap(buttons, *jGameCamera, _bottom);
}

void ConstractConfirmPanelView::OnAcceptClicked() {
    jSignalTutorialOnConfirmConstruct->Dispatch(_constructedObjectView.Get());
    jSignalOnConfirmConstractInView->Dispatch();
}

void ConstractConfirmPanelView::OnCancelClicked() {
    jSignalOnCancelConstractInView->Dispatch();
    // Undoes a switched-off accept button, so the state does not carry over into the next
    // placement.
    jModel->isAcceptButtonEnabled.Set(true);
}

}  // namespace tarvello
