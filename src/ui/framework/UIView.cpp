/*
 * Reads a view's opening mode from its template, and switches sub-panels through their nodes.
 */
#include "ui/framework/UIView.h"

#include "platform/canvas/RectTransform.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(UiSubPanelView, UiSubPanelController);

void UIView::Describe(Fields& fields) {
    fields("OpenMode", _openMode);
}

RectTransform& UIView::GetRectTransform() const {
    return GetNode().Require<RectTransform>();
}

void UiSubPanelController::Show() {
    // The flag is set before `SetActive` runs, so whatever the switch triggers already sees it.
    GetNode().SetActive(_isActive = true);
}

void UiSubPanelController::Hide() {
    GetNode().SetActive(_isActive = false);
}

}  // namespace tarvello
