#pragma once

#include "platform/canvas/controls/Control.h"

namespace tarvello {

class Button;
class Label;
class Toggle;

/// A choice of one option from a list that a click unfolds.
class Dropdown : public Control, public IPointerClickHandler {
public:
    void Describe(Fields& fields) override;

    const std::vector<std::string>& Options() const { return _options; }
    void SetOptions(std::vector<std::string> options);

    /// The index of the chosen option; 0 when there are none.
    int Value() const { return _value; }
    void SetValue(int index);
    void SetValueSilently(int index);

    bool IsOpen() const { return _list && _list->GetNode().IsActive(); }
    void Open();
    void Close();

    void OnPointerClick(const Pointer&) override;

    Signal<int> OnValueChanged;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void AddRow(int index);
    void PlaceList();

    std::vector<std::string> _options;
    int _value = 0;
    Ref<Label> _caption;
    Ref<RectTransform> _list;
    Ref<Button> _blocker;  // Covers the screen behind the open list.
    Ref<Toggle> _row;      // Inactive; copied for each option.
    std::vector<Ref<Node>> _rows;
};

}  // namespace tarvello
