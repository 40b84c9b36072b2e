/*
 * Label components that other interface code fills with text and colour. Describe ties the labels
 * to field names in the data. CopyText polls its source at every update, while ToggleTextColor
 * acts on the toggle's signal.
 */
#include "ui/widgets/TextWidgets.h"

#include "platform/canvas/controls/Toggle.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(TextValueObject, TextTwoValueObject, TextGameObject, TextButton, CopyText, ToggleTextColor);

}  // namespace

void TextValueObject::Describe(Fields& fields) {
    fields("TextLabel", TextLabel)("ValueLabel", ValueLabel);
}

std::string TextValueObject::Read(const Ref<Label>& label) {
    // The text is returned by value, so a missing label can yield an empty string without a
    // reference to a temporary.
    return label ? label->Text() : "";
}

void TextValueObject::Write(const Ref<Label>& label, std::string_view text) {
    if (label) label->SetText(text);
}

void TextTwoValueObject::Describe(Fields& fields) {
    // The base fields come first, so the caption and first value are described under the same
    // names as in TextValueObject.
    TextValueObject::Describe(fields);
    fields("SecondValueLabel", SecondValueLabel);
}

void TextTwoValueObject::SetFirstValueColor(Color color) {
    ValueLabel->SetColor(color);
}

void TextTwoValueObject::SetSecondValueColor(Color color) {
    SecondValueLabel->SetColor(color);
}

void TextTwoValueObject::SetColor(Color color) {
    for (const auto& label : {SecondValueLabel, ValueLabel, TextLabel}) label->SetColor(color);
}

void TextGameObject::Describe(Fields& fields) {
    fields("TextLabel", Text);
}

void TextButton::Describe(Fields& fields) {
    // Without this call the fields that Button describes would be lost to a TextButton.
    Button::Describe(fields);
    fields("ButtonText", _buttonText);
}

const std::string& TextButton::Text() const {
    return _buttonText->Text();
}

void TextButton::SetText(std::string_view text) {
    _buttonText->SetText(text);
}

void CopyText::Describe(Fields& fields) {
    fields("OriginalText", _originalText);
}

void CopyText::OnUpdate() {
    auto& copy = GetNode().Require<Label>();
    // The comparison spares the label a SetText at each update while the two already agree.
    if (copy.Text() != _originalText->Text()) copy.SetText(_originalText->Text());
}

void ToggleTextColor::Describe(Fields& fields) {
    fields("TextLabel", _text)("ActiveColor", _activeColor)("InactiveColor", _inactiveColor);
}

void ToggleTextColor::OnCreate() {
    auto& toggle = GetNode().Require<Toggle>();
    toggle.OnValueChanged.AddListener(this, &ToggleTextColor::Show);
    // Sets the colour for the toggle's present state, since the listener covers only later
    // changes.
    Show(toggle.IsOn());
}

void ToggleTextColor::Show(bool isOn) {
    if (_text) _text->SetColor(isOn ? _activeColor : _inactiveColor);
}

}  // namespace tarvello
