/*
 * Shows a count on a label and hides the whole node while the count is zero or less. SetValue may
 * come before OnCreate: OnCreate writes the starting 0 only if no value has been set yet, so an
 * earlier count survives.
 */
#include "ui/hud/HudNotificationButton.h"

#include "platform/animation/Tweens.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(HudNotificationButton);

void HudNotificationButton::Describe(Fields& fields) {
    fields("Value", _value);
}

void HudNotificationButton::OnCreate() {
    if (!_isInitialized) SetValue(0);
}

void HudNotificationButton::SetValue(int value) {
    const int previous = std::exchange(_currentValue, value);
    _isInitialized = true;
    if (!_value) return Log::Error("Text object is not setted in: {}", GetNode().Name());

    // Going from 2 to 3 punches the scale; setting 3 again only rewrites the same text.
    if (value != previous) PlayCounterUpdatedAnimation();
    GetNode().SetActive(value > 0);
    _value->SetText(std::to_string(value));
}

void HudNotificationButton::PlayCounterUpdatedAnimation() {
    _animationTween.Kill(true);
    _animationTween = Tweens::PunchScale(GetNode(), {0.2f, 0.2f, 0}, 1, 5, 0.5f);
}

}  // namespace tarvello
