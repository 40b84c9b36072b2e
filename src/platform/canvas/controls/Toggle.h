#pragma once

#include "platform/canvas/controls/Control.h"

namespace tarvello {

class ToggleGroup;

/// A switch that a click flips. It belongs to the group that it is given, or else to the nearest above it.
class Toggle : public Control, public IPointerClickHandler {
public:
    Toggle() { _pressDepth = 1; }
    void Describe(Fields& fields) override;

    bool IsOn() const { return _isOn; }
    void SetOn(bool on) { Change(on, true); }

    /// Raises no `OnValueChanged`, here or in the rest of its group.
    void SetOnSilently(bool on) { Change(on, false); }

    ToggleGroup* Group() const;

    /// Flips it as the player would.
    void Click();

    void OnPointerClick(const Pointer&) override { Click(); }
    void OnSelectionChanged(bool selected) override;

    /// In a group, the one that goes off tells first.
    Signal<bool> OnValueChanged;

    /// It has become the selected control.
    Signal<> OnSelected;

protected:
    void OnEnable() override;

private:
    void Change(bool on, bool notify);
    void JoinGroup();
    void Show();

    bool _isOn = false;
    Ref<ToggleGroup> _group;
    Ref<Node> _onMark;   // Active while it is on,
    Ref<Node> _page;     // as is this, which a tab opens;
    Ref<Node> _offMark;  // and this while it is off.
};

/// While it is enabled, at most one of its toggles is on.
class ToggleGroup final : public Component {
public:
    /// The one that is on, or null.
    Toggle* Current() const;

private:
    friend class Toggle;
    Ref<Toggle> _current;
};

}  // namespace tarvello
