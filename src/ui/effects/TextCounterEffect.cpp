/*
 * Counts a label from the number it shows to a new one. SetText stores the target and either shows
 * it at once or calls Play, which starts a routine that moves the shown value by a fixed step per
 * tick and stops when they meet.
 */
#include "ui/effects/TextCounterEffect.h"

#include "core/utilities/UiUtilities.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "platform/scene/Node.h"
#include "platform/values/Numbers.h"

namespace tarvello {

REGISTER_COMPONENTS(TextCounterEffect, TextTwoValuesCounterEffect);

void TextCounterEffect::Describe(Fields& fields) {
    BaseSpecialEffect::Describe(fields);
    fields("TextComponent", _textComponent)("IsPercent", IsPercent)("Sleep", _sleep);
}

void TextCounterEffect::OnEnable() {
    _initialised = false;
    BaseSpecialEffect::OnEnable();
}

// The count dies with the node's activity; it must not leave a number that was only on the way.
void TextCounterEffect::OnDisable() {
    // Must come before the base class, which may cancel and so clear the playing flag.
    if (IsPlaying()) Show(_target);
    BaseSpecialEffect::OnDisable();
}

void TextCounterEffect::SetText(int value) {
    _target = value;
    // The flag is set even when the node is inactive, and OnEnable clears it again.
    if (std::exchange(_initialised, true) && GetNode().IsActiveInHierarchy()) return Play();
    Show(value);
}

void TextCounterEffect::SetColor(Color color) {
    _textComponent->SetColor(color);
}

void TextCounterEffect::Play() {
    Stop();
    BaseSpecialEffect::Play();
    // Widened first, as the difference of two ints may not fit an int.
    const auto distance = static_cast<float>(std::abs(int64_t{_shown} - _target));
    // With a sleep of 0.02 and a distance of 100, the step is 4 + 1 = 5, which takes 20 ticks or
    // 0.4 seconds. The 1 keeps short distances moving, where the product rounds down to 0.
    _counting = StartRoutine(Count(SaturatingCast<int64_t>(_sleep * distance * 2) + 1));
}

void TextCounterEffect::Stop() {
    _counting.Cancel();
    BaseSpecialEffect::Stop();
}

Routine TextCounterEffect::Count(int64_t step) {
    while (_shown != _target) {
        // The clamp shortens the last step, so the count cannot jump past the target in either
        // direction.
        Show(static_cast<int>(_shown + Clamp(int64_t{_target} - _shown, -step, step)));
        co_await Seconds(_sleep);
    }
    Stop();
}

void TextCounterEffect::Show(int value) {
    // Stored even without a label, so that a count still reaches its end.
    _shown = value;
    if (!_textComponent) return Log::Error("Text Component is null {}", GetNode().Name());

    const std::string text = UiUtilities::GroupThousands(value);
    _textComponent->SetText(IsPercent ? text + '%' : text);
}

void TextTwoValuesCounterEffect::Describe(Fields& fields) {
    fields("ValueLabel", _valueLabel)("SecondValueLabel", _secondValueLabel)("Separator", _separator);
}

std::string TextTwoValuesCounterEffect::Text() const {
    // The separator may be left out, and then its text is empty.
    return _separator ? _separator->Text() : "";
}

void TextTwoValuesCounterEffect::SetText(std::string_view separator) {
    if (_separator) _separator->SetText(separator);
}

}  // namespace tarvello
