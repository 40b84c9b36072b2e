/*
 * Edits a line of text from keystrokes, the pointer and the clipboard. The text is UTF-8, but the
 * caret and the anchor count characters, and the selection lies between those two. Typing,
 * pasting, cutting and erasing go through `ReplaceSelection`. `MoveCaret` follows every edit,
 * refreshes the parts through `Show` and so has `Arrange` place them anew. `_focused` changes only
 * in `OnSelectionChanged`, which dispatches `OnEndEdit` when focus is lost.
 */
#include "platform/canvas/controls/TextInput.h"

#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasSystem.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/canvas/graphics/TextHighlight.h"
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
constexpr double DoubleClickSeconds = 0.4;

// A field without a limit of its own still does not take a whole book from the clipboard.
constexpr int LongestText = 2000;

}  // namespace

void TextInput::Describe(Fields& fields) {
    Control::Describe(fields);
    fields("Text", _text)("CharacterLimit", _characterLimit);
    fields("Label", _label)("Caret", _caret)("Selection", _selection);
    fields("Placeholder", _placeholder)("FocusMark", _focusMark);
}

void TextInput::SetText(std::string_view text) {
    if (text == _text) return;
    SetTextSilently(text);
    OnValueChanged.Dispatch(std::string{_text});
}

void TextInput::SetTextSilently(std::string_view text) {
    _text = text;
    // The old caret may lie past the end of the new text. Moving it also drops the selection and
    // refreshes the label.
    MoveCaret(Length());
}

void TextInput::SetFilter(const OwnedBy& owner, std::function<bool(char32_t)> accepts) {
    // Only the owner's lifetime is kept; once that is over, `Insert` no longer calls the filter.
    _filterOwner = owner.GetLifetime();
    _filter = std::move(accepts);
}

void TextInput::Focus() {
    GetScene().System<PointerSystem>().Select(&GetNode());
    // Harmless if the selection has already reached this field, because `OnSelectionChanged` acts
    // only on a change.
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
    // A line that is too long shifts just far enough to keep the caret in sight. With a line of
    // 300, room for 200, the caret at 250 and no shift yet, the inner clamp gives -50; the outer
    // one keeps the line from leaving a gap at either end.
    if (line.Width() > room)
        left = Clamp(Clamp(line.AnchoredPosition().x, -caret, room - caret), room - line.Width(), 0);
    line.SetAnchoredPosition({left, 0});
    _caret->SetAnchoredPosition({caret, 0});
    if (!_selection) return;

    std::vector<Vec2> selected = _label->Layout().StretchesOf(SelectionBegin(), SelectionEnd());
    // The stretches are moved by the line's own shift as well, which the caret's position above
    // leaves out.
    for (Vec2& stretch : selected) stretch += left - line.LocalRect().X;
    _selection->SetStretches(std::move(selected));
}

void TextInput::OnPointerDown(const Pointer& pointer) {
    Control::OnPointerDown(pointer);
    const Input& input = GetScene().Service<Input>();
    // Read before `Focus`, which would set `_focused`: a click with Shift on a field without focus
    // only places the caret.
    const bool selects = _focused && (input.IsHeld(Key::LeftShift) || input.IsHeld(Key::RightShift));
    Focus();

    // Read after `Focus`, which moves the caret to the end when the field gains focus.
    const int before = _caretIndex;
    MoveCaret(IndexAt(pointer), selects);
    // Each press restarts the interval. Presses at 10.0 and 10.3 seconds make a double click if
    // both land on the same caret index; presses at 10.0 and 10.5 do not.
    const bool isSecondClick = Time::Unscaled() - std::exchange(_pressedAt, Time::Unscaled()) < DoubleClickSeconds;
    if (isSecondClick && _caretIndex == before) SelectWord();
}

void TextInput::OnDrag(const Pointer& pointer) {
    if (_focused) MoveCaret(IndexAt(pointer), true);
}

int TextInput::IndexAt(const Pointer& pointer) const {
    const std::optional<Vec2> point = _label ? ScreenToLocal(_label->GetRect(), pointer.Position) : std::nullopt;
    return point ? _label->Layout().CaretIndexAt(point->x) : _caretIndex;
}

void TextInput::OnSelectionChanged(bool selected) {
    // A field that cannot be used stays without focus even when it is selected.
    const bool focused = selected && CanBeUsed();
    if (std::exchange(_focused, focused) == focused) return;
    // Puts the caret at the end on gaining focus and clears the selection on losing it; in both
    // cases `Show` then updates the caret and the focus mark.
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
        // Enter or Escape can end the focus halfway through the frame's keystrokes, and those
        // after it must not edit the text.
        if (_focused) Handle(stroke);
    }

    // Scaled away rather than deactivated, which would lay the window out again at every blink.
    const bool lit = std::fmod(Time::Unscaled() - _caretMovedAt, BlinkSeconds) < BlinkSeconds / 2;
    // Lit for the first half of each second since the caret last moved, so it stays in sight
    // during steady typing.
    if (_caret) _caret->GetNode().SetLocalScale(lit ? 1 : 0);
}

void TextInput::Handle(const Keystroke& stroke) {
    // Handling goes on afterwards: the shortcut letters fall to `default`, while arrows, Home or
    // Backspace work with Control as they do without it.
    if (stroke.Control) HandleShortcut(stroke.Pressed);
    switch (stroke.Pressed) {
        case Key::None: return Insert(stroke.Text);
        case Key::Backspace: return Erase(-1);
        case Key::Delete: return Erase(1);
        case Key::Left: return StepCaret(-1, stroke.Shift);
        case Key::Right: return StepCaret(1, stroke.Shift);
        case Key::Home: return MoveCaret(0, stroke.Shift);
        case Key::End: return MoveCaret(Length(), stroke.Shift);
        case Key::Escape: return Unfocus();
        // `OnSubmit` comes before the loss of focus, and so before the `OnEndEdit` which that
        // brings.
        case Key::Enter: OnSubmit.Dispatch(std::string{_text}); return Unfocus();
        default: return;
    }
}

void TextInput::HandleShortcut(Key key) {
    IClipboard& clipboard = GetScene().Service<Input>().Clipboard();
    if (key == Key::V) return Insert(clipboard.Text());
    if (key == Key::A) {
        // The first move sets the anchor at the start, and the second stretches the selection to
        // the end.
        MoveCaret(0);
        return MoveCaret(Length(), true);
    }
    if ((key != Key::C && key != Key::X) || !HasSelection()) return;
    clipboard.SetText(std::string{Utf8::Substring(_text, SelectionBegin(), SelectionEnd() - SelectionBegin())});
    if (key == Key::X) ReplaceSelection({});
}

void TextInput::Insert(std::string_view typed) {
    // Characters about to be replaced free their room. With a limit of 10, a text of 8 and 3 of
    // them selected, 5 are kept and 5 may come in.
    const int kept = Length() - (SelectionEnd() - SelectionBegin());
    std::string accepted;
    for (int room = (_characterLimit > 0 ? _characterLimit : LongestText) - kept; room > 0 && !typed.empty();) {
        const char32_t code = Utf8::TakeFirst(typed);
        // Drops control characters such as tabs and line breaks, so pasted text stays on one line.
        // Neither these nor filtered characters use up room.
        if (code < ' ' || code == 0x7F) continue;
        if (_filterOwner.IsAlive() && _filter && !_filter(code)) continue;
        Utf8::Append(accepted, code);
        --room;
    }
    // Input that is refused entirely leaves the selection as it was.
    if (!accepted.empty()) ReplaceSelection(accepted);
}

// The selection, or else the character on that side of the caret.
void TextInput::Erase(int side) {
    // Selects the neighbour so that the replacement below removes it. At either end of the text
    // the index is clamped, the selection stays empty and nothing changes.
    if (!HasSelection()) MoveCaret(_caretIndex + side, true);
    ReplaceSelection({});
}

void TextInput::ReplaceSelection(std::string_view with) {
    const int begin = SelectionBegin();
    const std::string text =
        fmt::format("{}{}{}", Utf8::Substring(_text, 0, begin), with, Utf8::Substring(_text, SelectionEnd()));
    // The new text must be in place before the caret moves, because `MoveCaret` clamps to its
    // length. The signal comes last, when listeners can read a consistent field or set its text
    // again.
    const bool hasChanged = std::exchange(_text, text) != text;
    MoveCaret(begin + static_cast<int>(Utf8::Length(with)));
    if (hasChanged) OnValueChanged.Dispatch(text);
}

void TextInput::MoveCaret(int index, bool selects) {
    // The anchor stays behind while selecting; otherwise it joins the caret and the selection is
    // empty.
    _caretIndex = Clamp(index, 0, Length());
    if (!selects) _anchorIndex = _caretIndex;
    _caretMovedAt = Time::Unscaled();
    Show();
}

void TextInput::StepCaret(int side, bool selects) {
    if (!_label) return;
    const TextLayout& layout = _label->Layout();
    if (selects || !HasSelection()) return MoveCaret(layout.CaretIndexBeside(_caretIndex, side), selects);

    // An arrow without Shift collapses the selection to its edge on that side. Edges are compared
    // by place on the line, not by index, which also suits right-to-left text: with the caret at
    // 40 and the anchor at 90, Right goes to the anchor.
    const bool isCaretAhead = (layout.CaretX(_caretIndex) > layout.CaretX(_anchorIndex)) == (side > 0);
    MoveCaret(isCaretAhead ? _caretIndex : _anchorIndex);
}

void TextInput::SelectWord() {
    // Decoded so that caret indices, which count characters rather than bytes, can be used
    // directly.
    const std::u32string text = Utf8::Decode(_text);
    int begin = _caretIndex;
    int end = _caretIndex;
    while (begin > 0 && Utf8::IsLetterOrDigit(text[begin - 1])) --begin;
    while (end < std::ssize(text) && Utf8::IsLetterOrDigit(text[end])) ++end;
    MoveCaret(begin);
    MoveCaret(end, true);
}

int TextInput::Length() const {
    return static_cast<int>(Utf8::Length(_text));
}

void TextInput::Show() {
    if (_label) _label->SetText(_text);
    if (_placeholder) _placeholder->SetActive(_text.empty());
    if (_caret) _caret->GetNode().SetActive(_focused);
    if (_focusMark) _focusMark->SetActive(_focused);
    // The caret, the selection and the line's shift are worked out in `Arrange`, so each change of
    // text or caret needs a new layout.
    InvalidateLayout();
}

}  // namespace tarvello
