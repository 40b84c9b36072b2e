/*
 * Unfolds a list of toggles, one copied from a template for each option, and folds it again on a
 * choice, on a click on the blocker or when disabled. The rows exist only while the list is open,
 * so new options close it first. `SetValueSilently` keeps the index in range and the caption in
 * step with it; `SetValue` adds the signal.
 */
#include "platform/canvas/controls/Dropdown.h"

#include "platform/canvas/Canvas.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/Toggle.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(Dropdown);
static constexpr float ListGap = 6;

void Dropdown::Describe(Fields& fields) {
    Control::Describe(fields);
    fields("Options", _options)("Value", _value)("Caption", _caption)("List", _list)("Blocker", _blocker)("Row", _row);
}

void Dropdown::SetOptions(std::vector<std::string> options) {
    Close();
    _options = std::move(options);
    SetValueSilently(_value);
}

void Dropdown::SetValue(int index) {
    const int before = _value;
    SetValueSilently(index);
    if (_value != before) OnValueChanged.Dispatch(_value);
}

void Dropdown::SetValueSilently(int index) {
    // With three options, 7 becomes 2. With none, the upper bound is -1, and the outer `max` lifts
    // the result to 0.
    _value = std::max(std::min<int>(index, std::ssize(_options) - 1), 0);
    if (_caption) _caption->SetText(_options.empty() ? "" : _options[_value]);
}

void Dropdown::Open() {
    if (IsOpen() || _options.empty()) return;
    for (int index = 0; index < std::ssize(_options); ++index) AddRow(index);
    _list->GetNode().SetActive(true);
    PlaceList();
}

void Dropdown::Close() {
    if (!IsOpen()) return;
    _list->GetNode().SetActive(false);
    for (const Ref<Node>& row : std::exchange(_rows, {})) {
        row->SetActive(false);
        row->Destroy();
    }
}

void Dropdown::OnPointerClick(const Pointer&) {
    if (CanBeUsed()) Open();
}

void Dropdown::OnEnable() {
    Control::OnEnable();
    if (_blocker) _blocker->OnClick.AddListener(WhileEnabled(), this, &Dropdown::Close);
    SetValueSilently(_value);
}

void Dropdown::OnDisable() {
    Control::OnDisable();
    Close();
}

void Dropdown::AddRow(int index) {
    Toggle& row = _row->GetNode().Parent()->Instantiate(*_row);
    _rows.emplace_back(row.GetNode());
    if (auto* label = row.GetNode().GetInChildren<Label>()) label->SetText(_options[index]);
    row.SetOnSilently(index == _value);
    row.GetNode().SetActive(true);
    row.OnValueChanged.AddListener(this, [this, index] {
        // Closing first lets listeners of `OnValueChanged` find the list folded. A click on the
        // option already chosen closes the list, but `SetValue` then dispatches nothing.
        Close();
        SetValue(index);
    });
}

// Below the box, unless that would leave the screen.
void Dropdown::PlaceList() {
    // The height read below must already include the rows just added.
    _list->RebuildLayout();
    // A box whose low edge is at -20 and a list 100 high give -20 - 6 - 100 = -126; the list fits
    // if that point is not below 0 on the screen.
    const float lowest = GetRect().LocalRect().Y - ListGap - _list->Height();
    const bool fitsBelow = LocalToScreen(GetRect(), {0, lowest}).y >= 0;
    _list->SetAnchor(fitsBelow ? Anchor::BottomEdge : Anchor::TopEdge);
    _list->SetPivot({0.5f, fitsBelow ? 1 : 0});
    _list->SetAnchoredPosition({0, fitsBelow ? -ListGap : ListGap});
}

}  // namespace tarvello
