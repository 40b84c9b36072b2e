/*
 * Both components act through `Influence`, combining their own setting with the state they
 * receive, so a nested group or mask can narrow what it inherits but not undo it.
 */
#include "platform/canvas/CanvasGroup.h"

#include "platform/canvas/PaintState.h"
#include "platform/json/Fields.h"
#include "platform/values/Numbers.h"

namespace tarvello {

REGISTER_COMPONENTS(CanvasGroup, RectMask);

bool CanvasGroup::AllowsInteraction(const Node& node) {
    // A disabled group does not bar, and the search goes on upwards.
    const auto* group = node.Get<CanvasGroup>();
    if (group && group->IsEnabled() && !group->Interactable) return false;
    return !node.Parent() || AllowsInteraction(*node.Parent());
}

void CanvasGroup::Describe(Fields& fields) {
    fields("Alpha", Alpha)("Interactable", Interactable)("BlocksRaycasts", BlocksRaycasts);
}

void CanvasGroup::Influence(PaintState& state) const {
    state.Tint.A *= Clamp01(Alpha);
    state.CatchesPointer &= BlocksRaycasts;
}

void RectMask::Influence(PaintState& state) const {
    const Rect own = state.ScreenBounds(GetRect());
    const Rect outer = state.Clip.value_or(own);
    const Vec2 min = glm::max(own.Min(), outer.Min());
    // Without overlap the clip is empty, not negative: 0 to 10 within 20 to 30 gives 20 to 20.
    state.Clip = Rect::Between(min, glm::max(min, glm::min(own.Max(), outer.Max())));
}

}  // namespace tarvello
