#pragma once

#include "platform/canvas/controls/Control.h"

namespace tarvello {

class Label;

/// One line of text that the player types or pastes while it has the focus. Its label lies in a masked frame, and
/// slides to keep the caret in sight.
class TextInput : public Control {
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
    void Insert(std::string_view typed);
    void Replace(int start, int count, std::string_view with);
    void MoveCaret(int index);
    void StepCaret(int side);
    int Length() const;
    void Show();

    std::string _text;
    int _characterLimit = 0;
    Ref<Label> _label;
    Ref<RectTransform> _caret;  // A child of the label.
    Ref<Node> _placeholder;
    Ref<Node> _focusMark;

    Lifetime _filterOwner;
    std::function<bool(char32_t)> _filter;
    bool _focused = false;
    int _caretIndex = 0;
    double _caretMovedAt = 0;
};

}  // namespace tarvello
