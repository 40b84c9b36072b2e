/*
 * Works out how a control looks from its interactable state and the pointer's events. The pointer
 * handlers only record flags, and `Influence` later turns these into glow, shift and tint.
 */
#include "platform/canvas/controls/Control.h"

#include <algorithm>

#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/PaintState.h"
#include "platform/json/Fields.h"

namespace tarvello {
namespace {

constexpr float HoverGlow = 0.14f;
constexpr float FullyLitSize = 64;
constexpr float DisabledGlow = 0.22f;
constexpr Color PressedTint{0.9f, 0.9f, 0.9f, 1};

// On a whole card, as much light as on a button would make the pictures look disabled.
float HoverGlowOn(const Rect& face) {
    // A face whose shorter side is 128 units glows at 0.14 * 64 / 128 = 0.07; up to 64 units it
    // gets the full 0.14.
    return HoverGlow * FullyLitSize / std::max(FullyLitSize, std::min(face.Width, face.Height));
}

}  // namespace

void Control::Describe(Fields& fields) {
    fields("Interactable", _interactable)("ShowsState", _showsState)("PressDepth", _pressDepth);
}

bool Control::CanBeUsed() const {
    return IsActiveAndEnabled() && IsInteractable() && CanvasGroup::AllowsInteraction(GetNode());
}

void Control::Influence(PaintState& state) const {
    if (!_showsState) return;
    if (!IsInteractable()) {
        state.Grey = 1;
        state.Glow = DisabledGlow;
    } else if (_hovered && CanBeUsed()) {
        state.Glow = _pressed ? 0 : HoverGlowOn(GetRect().LocalRect());
        state.Shift.y += _pressed ? -_pressDepth : _pressDepth / 2;
        if (_pressed) state.Tint = state.Tint * PressedTint;
    }
}

void Control::OnDisable() {
    Widget::OnDisable();
    // Flags that outlived a disabling would light the control up as soon as it was enabled again.
    _hovered = _pressed = false;
}

}  // namespace tarvello
