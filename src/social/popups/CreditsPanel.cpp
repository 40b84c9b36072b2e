/*
 * Moves the credits once by their full height at an even speed, then hides the panel.
 */
#include "social/popups/CreditsPanel.h"

#include "platform/canvas/CanvasTweens.h"
#include "platform/canvas/RectTransform.h"
#include "platform/json/Fields.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(CreditsPanelView);

}  // namespace

void CreditsPanelView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("Content", Content)("Duration", Duration);
}

void CreditsPanelMediator::OnShown() {
    RectTransform& content = *View().Content;
    // The height read for the tween's target depends on the layout, so that is brought up to date
    // first.
    content.UpdateLayout();
    content.SetAnchoredPosition({0, 0});
    Tweens::AnchoredMove(content, {0, content.Height()}, View().Duration)
        .SetEase(Ease::Linear)
        .While(WhileShown())
        .OnComplete({this, [this] { Hide(); }});
}

}  // namespace tarvello
