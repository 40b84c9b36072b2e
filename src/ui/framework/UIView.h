#pragma once

#include "platform/context/View.h"
#include "platform/object/Callback.h"
#include "platform/values/Enum.h"
#include "ui/framework/WindowParameter.h"

namespace tarvello {

class RectTransform;

/// What else closes when a panel opens: `Reopen` the panel itself, `Displace` the one opened last, `Solo` all.
NAMED_FLAGS(PanelOpenMode, None = 0, Reopen = 1, Simple = 2, Displace = 4, Solo = 8);

/// The root of a panel's template.
class UIView : public View {
public:
    void Describe(Fields& fields) override;

    /// At every opening, before the panel is shown. An override calls this one first.
    virtual void Initialize(const WindowParameter&) { RegisterWithContext(); }

    PanelOpenMode OpenMode() const { return _openMode; }
    RectTransform& GetRectTransform() const;

    /// Tells the mediator that the panel has closed.
    Callback<> NeedToHide;

private:
    PanelOpenMode _openMode = PanelOpenMode::Solo;
};

/// A part of a larger panel.
class UiSubPanelView : public UIView {};

/// Switches a part of a panel on and off.
class UiSubPanelController : public Component {
public:
    bool IsActive() const { return _isActive; }
    virtual void Show();
    virtual void Hide();

private:
    bool _isActive = false;
};

/// The state of a part of a panel, in a model.
struct UIViewModel {
    bool IsActive = true;
    bool IsInteractable = true;
};

}  // namespace tarvello
