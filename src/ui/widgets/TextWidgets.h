#pragma once

#include <string>

#include "platform/canvas/controls/Button.h"
#include "platform/math/Color.h"

namespace tarvello {

class Label;

/// A caption and a value. A label that the template leaves out reads as empty, and takes no text.
class TextValueObject : public Component {
public:
    void Describe(Fields& fields) override;

    std::string Text() const { return Read(TextLabel); }
    std::string Value() const { return Read(ValueLabel); }
    void SetText(std::string_view text) { Write(TextLabel, text); }
    void SetValue(std::string_view value) { Write(ValueLabel, value); }

    Ref<Label> TextLabel;
    Ref<Label> ValueLabel;

protected:
    static std::string Read(const Ref<Label>& label);
    static void Write(const Ref<Label>& label, std::string_view text);
};

class TextTwoValueObject final : public TextValueObject {
public:
    void Describe(Fields& fields) override;

    std::string SecondValue() const { return Read(SecondValueLabel); }
    void SetSecondValue(std::string_view value) { Write(SecondValueLabel, value); }

    void SetFirstValueColor(Color color);
    void SetSecondValueColor(Color color);
    void SetColor(Color color);

    Ref<Label> SecondValueLabel;
};

class TextGameObject final : public Component {
public:
    void Describe(Fields& fields) override;

    Ref<Label> Text;
};

/// A button that owns its label.
class TextButton final : public Button {
public:
    void Describe(Fields& fields) override;

    const std::string& Text() const;
    void SetText(std::string_view text);

    Signal<>& Clicked = OnClick;

private:
    Ref<Label> _buttonText;
};

/// Keeps the `Label` beside it saying what another says.
class CopyText final : public Component {
public:
    void Describe(Fields& fields) override;

private:
    void OnUpdate() override;

    Ref<Label> _originalText;
};

/// Colours a label by the state of the `Toggle` beside it.
class ToggleTextColor final : public Component {
public:
    void Describe(Fields& fields) override;

private:
    void OnCreate() override;
    void Show(bool isOn);

    Ref<Label> _text;
    Color _activeColor;
    Color _inactiveColor;
};

}  // namespace tarvello
