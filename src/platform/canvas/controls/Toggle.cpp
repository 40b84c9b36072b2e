/*
 * Flips a switch on a click and keeps an enabled group down to one switch that is on. The toggles
 * share the group's `_current`: `Change` claims it before it tells the previous one, `JoinGroup`
 * settles it when a toggle is enabled, and `Current` checks it before it hands it out.
 */
#include "platform/canvas/controls/Toggle.h"

#include "platform/canvas/CanvasSystem.h"
#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(Toggle, ToggleGroup);

void Toggle::Describe(Fields& fields) {
    Control::Describe(fields);
    fields("IsOn", _isOn)("Group", _group)("OnMark", _onMark)("OffMark", _offMark)("Page", _page);
}

ToggleGroup* Toggle::Group() const {
    ToggleGroup* group = _group ? _group.Get() : GetNode().GetInParent<ToggleGroup>();
    return group && group->IsEnabled() ? group : nullptr;
}

void Toggle::Click() {
    if (!CanBeUsed()) return;
    GetScene().System<CanvasSystem>().OnToggleClicked.Dispatch();
    SetOn(!_isOn);
}

void Toggle::OnSelectionChanged(bool selected) {
    if (selected && CanBeUsed()) OnSelected.Dispatch();
}

void Toggle::OnEnable() {
    Control::OnEnable();
    JoinGroup();
}

void Toggle::Change(bool on, bool notify) {
    ToggleGroup* group = Group();
    if (group && on) {
        Toggle* previous = group->Current();
        // Claimed before the previous one is told, since the check below lets a toggle go off only
        // once it is no longer `_current`.
        group->_current = this;
        if (previous && previous != this) previous->Change(false, notify);
        if (group->_current != this) return;  // One of its listeners has chosen another.
    }
    // A group's current toggle cannot be switched off by itself, so a second click on it changes
    // nothing.
    if (on == _isOn || (!on && group && group->_current == this)) return;

    _isOn = on;
    Show();
    if (notify) OnValueChanged.Dispatch(on);
}

// One that arrives switched on gives way to the group's current one.
void Toggle::JoinGroup() {
    if (ToggleGroup* group = Group(); group && _isOn) {
        if (!group->Current()) group->_current = this;
        _isOn = group->_current == this;
    }
    Show();
}

void Toggle::Show() {
    if (_onMark) _onMark->SetActive(_isOn);
    if (_page) _page->SetActive(_isOn);
    if (_offMark) _offMark->SetActive(!_isOn);
}

Toggle* ToggleGroup::Current() const {
    // A leftover `_current` that is off, or whose group is disabled, counts as none.
    return _current && _current->IsOn() && _current->Group() == this ? _current.Get() : nullptr;
}

}  // namespace tarvello
