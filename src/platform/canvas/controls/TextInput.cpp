#include "platform/canvas/controls/TextInput.h"

#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasSystem.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/canvas/pointer/PointerSystem.h"
#include "platform/input/Input.h"
#include "platform/json/Fields.h"
#include "platform/reactive/Time.h"
#include "platform/values/Numbers.h"
#include "platform/values/Utf8.h"

namespace tarvello {
namespace {

REGISTER_COMPONENTS(TextInput);

constexpr double BlinkSeconds = 1;

// A field without a limit of its own still does not take a whole book from the clipboard.
constexpr int LongestText = 2000;

}  // namespace

void TextInput::Describe(Fields& fields) {
    Control::Describe(fields);
    fields("Text", _text)("CharacterLimit", _characterLimit);
    fields("Label", _label)("Caret", _caret)("Placeholder", _placeholder)("FocusMark", _focusMark);
}

void TextInput::SetText(std::string_view text) {
    if (text == _text) return;
    SetTextSilently(text);
    OnValueChanged.Dispatch(std::string{_text});
}

void TextInput::SetTextSilently(std::string_view text) {
    _text = text;
    MoveCaret(Length());
}

void TextInput::SetFilter(const OwnedBy& owner, std::function<bool(char32_t)> accepts) {
    _filterOwner = owner.GetLifetime();
    _filter = std::move(accepts);
}

void TextInput::Focus() {
    GetScene().System<PointerSystem>().Select(&GetNode());
    OnSelectionChanged(true);
}

void TextInput::Unfocus() {
    if (_focused) GetScene().System<PointerSystem>().Select(nullptr);
}

// Runs in the second pass, when the label has its width.
void TextInput::Arrange(Axis axis) {
    if (axis != AxisY || !_label || !_caret || !_label->GetRect().Parent()) return;
    RectTransform& line = _label->GetRect();
    const float room = line.Parent()->Width() - _caret->Width();
    const float caret = _label->Layout().CaretX(_caretIndex) - line.LocalRect().X;

    float left = IsRightToLeft(GetNode()) ? room - line.Width() : 0;
    if (line.Width() > room)
        left = Clamp(Clamp(line.AnchoredPosition().x, -caret, room - caret), room - line.Width(), 0);
    line.SetAnchoredPosition({left, 0});
    _caret->SetAnchoredPosition({caret, 0});
}

void TextInput::OnPointerDown(const Pointer& pointer) {
    Control::OnPointerDown(pointer);
    Focus();
    const std::optional<Vec2> point = _label ? ScreenToLocal(_label->GetRect(), pointer.Position) : std::nullopt;
    if (point) MoveCaret(_label->Layout().CaretIndexAt(point->x));
}

void TextInput::OnSelectionChanged(bool selected) {
    const bool focused = selected && CanBeUsed();
    if (std::exchange(_focused, focused) == focused) return;
    MoveCaret(Length());
    if (!focused) OnEndEdit.Dispatch(std::string{_text});
}

void TextInput::OnEnable() {
    Control::OnEnable();
    Show();
}

void TextInput::OnDisable() {
    Control::OnDisable();
    Unfocus();
}

void TextInput::OnUpdate() {
    if (!_focused) return;
    if (!CanBeUsed()) return Unfocus();
    for (const Keystroke& stroke : GetScene().Service<Input>().Keystrokes()) {
        if (_focused) Handle(stroke);
    }

    // Scaled away rather than deactivated, which would lay the window out again at every blink.
    const bool lit = std::fmod(Time::Unscaled() - _caretMovedAt, BlinkSeconds) < BlinkSeconds / 2;
    if (_caret) _caret->GetNode().SetLocalScale(lit ? 1 : 0);
}

void TextInput::Handle(const Keystroke& stroke) {
    switch (stroke.Pressed) {
        case Key::None: return Insert(stroke.Text);
        case Key::Backspace: return _caretIndex > 0 ? Replace(_caretIndex - 1, 1, {}) : void();
        case Key::Delete: return Replace(_caretIndex, 1, {});
        case Key::Left: return StepCaret(-1);
        case Key::Right: return StepCaret(1);
        case Key::Home: return MoveCaret(0);
        case Key::End: return MoveCaret(Length());
        case Key::V: return stroke.Control ? Insert(GetScene().Service<Input>().Clipboard().Text()) : void();
        case Key::Escape: return Unfocus();
        case Key::Enter: OnSubmit.Dispatch(std::string{_text}); return Unfocus();
        default: return;
    }
}

void TextInput::Insert(std::string_view typed) {
    std::string accepted;
    for (int room = (_characterLimit > 0 ? _characterLimit : LongestText) - Length(); room > 0 && !typed.empty();) {
        const char32_t code = Utf8::TakeFirst(typed);
        if (code < ' ' || code == 0x7F) continue;
        if (_filterOwner.IsAlive() && _filter && !_filter(code)) continue;
        Utf8::Append(accepted, code);
        --room;
    }
    Replace(_caretIndex, 0, accepted);
}

void TextInput::Replace(int start, int count, std::string_view with) {
    const std::string text =
        fmt::format("{}{}{}", Utf8::Substring(_text, 0, start), with, Utf8::Substring(_text, start + count));
    if (std::exchange(_text, text) == text) return;
    MoveCaret(start + static_cast<int>(Utf8::Length(with)));
    OnValueChanged.Dispatch(text);
}

void TextInput::MoveCaret(int index) {
    _caretIndex = Clamp(index, 0, Length());
    _caretMovedAt = Time::Unscaled();
    Show();
}

void TextInput::StepCaret(int side) {
    if (_label) MoveCaret(_label->Layout().CaretIndexBeside(_caretIndex, side));
}

int TextInput::Length() const {
    return static_cast<int>(Utf8::Length(_text));
}

void TextInput::Show() {
    if (_label) _label->SetText(_text);
    if (_placeholder) _placeholder->SetActive(_text.empty());
    if (_caret) _caret->GetNode().SetActive(_focused);
    if (_focusMark) _focusMark->SetActive(_focused);
    InvalidateLayout();
}

}  // namespace tarvello
