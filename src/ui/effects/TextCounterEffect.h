#pragma once

#include <string>

#include "platform/math/Color.h"
#include "ui/effects/BaseSpecialEffect.h"

namespace tarvello {

class Label;

/// A number in a label that counts its way to each new value, in about half a second.
class TextCounterEffect final : public BaseSpecialEffect {
public:
    void Describe(Fields& fields) override;
    void Play() override;
    void Stop() override;

    /// The value that is shown now.
    int Text() const { return _shown; }

    /// The first value after being enabled, and any while inactive, is shown at once.
    void SetText(int value);
    void SetColor(Color color);

    bool IsPercent = false;

private:
    void OnEnable() override;
    void OnDisable() override;
    Routine Count(int64_t step);
    void Show(int value);

    Ref<Label> _textComponent;
    float _sleep = 0.02f;
    int _shown = 0;
    int _target = 0;
    bool _initialised = false;
    Subscription _counting;
};

/// Two counters and what stands between them: "12 / 50".
class TextTwoValuesCounterEffect final : public Component {
public:
    void Describe(Fields& fields) override;

    std::string Text() const;
    void SetText(std::string_view separator);

    int Value() const { return _valueLabel->Text(); }
    void SetValue(int value) { _valueLabel->SetText(value); }
    int SecondValue() const { return _secondValueLabel->Text(); }
    void SetSecondValue(int value) { _secondValueLabel->SetText(value); }

    void SetFirstValueColor(Color color) { _valueLabel->SetColor(color); }
    void SetSecondValueColor(Color color) { _secondValueLabel->SetColor(color); }

private:
    Ref<TextCounterEffect> _valueLabel;
    Ref<TextCounterEffect> _secondValueLabel;
    Ref<Label> _separator;
};

}  // namespace tarvello
