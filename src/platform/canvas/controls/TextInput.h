#pragma once

#include "platform/canvas/controls/Control.h"

namespace tarvello {

class Label;
class TextHighlight;

/// One line of text that the player edits while it has the focus, with the usual keys, the mouse and the clipboard. Its
/// label lies in a masked frame, and slides to keep the caret in sight.
class TextInput : public Control, public IDragHandler {
public:
    void Describe(Fields& fields) override;

    const std::string& Text() const { return _text; }
    void SetText(std::string_view text);
    void SetTextSilently(std::string_view text);

    /// While `owner` lasts, the player can enter only the characters that `accepts` lets through.
    void SetFilter(const OwnedBy& owner, std::function<bool(char32_t)> accepts);

    void Focus();
    void Unfocus();

    void Arrange(Axis axis) override;
    void OnLanguageChanged() override { InvalidateLayout(); }
    void OnPointerDown(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;
    void OnSelectionChanged(bool selected) override;

    Signal<const std::string&> OnValueChanged;
    Signal<const std::string&> OnSubmit;   ///< Enter was pressed.
    Signal<const std::string&> OnEndEdit;  ///< The focus has gone, in whichever way.

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void OnUpdate() override;
    void Handle(const Keystroke& stroke);
    void HandleShortcut(Key key);
    void Insert(std::string_view typed);
    void Erase(int side);
    void ReplaceSelection(std::string_view with);

    /// The selection begins anew there, unless the caret draws it along.
    void MoveCaret(int index, bool selects = false);
    void StepCaret(int side, bool selects);
    void SelectWord();
    int IndexAt(const Pointer& pointer) const;
    int SelectionBegin() const { return std::min(_anchorIndex, _caretIndex); }
    int SelectionEnd() const { return std::max(_anchorIndex, _caretIndex); }
    bool HasSelection() const { return _anchorIndex != _caretIndex; }
    int Length() const;
    void Show();

    std::string _text;
    int _characterLimit = 0;
    Ref<Label> _label;
    Ref<RectTransform> _caret;      // A child of the label.
    Ref<TextHighlight> _selection;  // Behind the label, across its frame.
    Ref<Node> _placeholder;
    Ref<Node> _focusMark;

    Lifetime _filterOwner;
    std::function<bool(char32_t)> _filter;
    bool _focused = false;
    int _caretIndex = 0;
    int _anchorIndex = 0;  // The other end of the selection.
    double _caretMovedAt = 0;
    double _pressedAt = 0;
};

}  // namespace tarvello
