/*
 * Binds the fields of a few small views to their templates and lets the capsule's button be given
 * a new action.
 */
#include "panels/building/UnusedViews.h"

#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(KivoCapsuleView, ShufflePanel, OrdeRequirementItem);

void KivoCapsuleView::Describe(Fields& fields) {
    fields("Capsule", _capsule)("Button", _button);
}

void KivoCapsuleView::Init(Callback<> onClick) {
    // Without this, a second `Init` would leave the earlier callback in place and one click would
    // run both.
    _button->OnClick.RemoveAllListeners();
    _button->OnClick.AddListener(std::move(onClick));
}

void ShufflePanel::Describe(Fields& fields) {
    fields("ShuffleButton", ShuffleButton)("ShuffleText", ShuffleText)("SkipShuffleText", SkipShuffleText);
    fields("ShuffleTimer", ShuffleTimer)("ShuffleTimerObject", ShuffleTimerObject);
}

}  // namespace tarvello
