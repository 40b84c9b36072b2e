#pragma once

#include "ui/framework/UIPanelView.h"
#include "ui/framework/WindowSignals.h"

namespace tarvello {

class IUIManager;

/// What the container needs to route a request to a panel.
class IUIMediator {
public:
    virtual ~IUIMediator() = default;

    virtual TypeId GetViewType() const = 0;
    virtual void HandleShow(const WindowParameter& parameter) = 0;
    virtual void Hide() = 0;
};

/// All of `UIMediator` that does not depend on the class of the view.
class UIMediatorBase : public Mediator, public IUIMediator {
public:
    /// A panel that is just closing finishes that first.
    void HandleShow(const WindowParameter& parameter) final;
    void Hide() override;

    /// A view exists, as it does from the first opening on; it need not be on the screen.
    bool ViewVisible() const { return static_cast<bool>(_view); }

protected:
    /// Opens the view and initialises it, shows it, then runs `OnShown`. An override calls this one.
    virtual void Show(const WindowParameter& parameter);

    /// Runs again, with no `OnHidden` between, when an open panel is shown again.
    virtual void OnShown() {}
    virtual void OnHidden() {}

    void OnRegister() override;

    /// The owner for what `OnShown` starts. It ends after `OnHidden`, and when the panel is shown again.
    const Scope& WhileShown() const { return _whileShown; }

    /// Throws before the first opening.
    UIView& AnyView() const;

    Inject<IUIManager> jUIManager{this};
    Inject<IPopupManager> jPopupManager{this};
    Inject<ShowWindowSignal> jShowWindowSignal{this};
    Inject<HideWindowSignal> jHideWindowSignal{this};
    Inject<WindowOpenedSignal> jWindowOpenedSignal{this};
    Inject<WindowClosedSignal> jWindowClosedSignal{this};

private:
    UIPanelView* Panel() const { return dynamic_cast<UIPanelView*>(_view.Get()); }
    void OnPanelClosed();
    void AnnounceClosed();

    Inject<SetWindowLastSiblingSignal> jSetWindowLastSiblingSignal{this};

    Ref<UIView> _view;
    Scope _whileShown;
};

/// The logic of the panel whose view is a `T`. It lives as long as the game. Bound to `UIMediatorContainer`, with the
/// view's template listed in ui/Panels.xml, it is all that `ShowWindowSignal` needs.
template <class T>
class UIMediator : public UIMediatorBase {
public:
    TypeId GetViewType() const final { return TypeId::Of<T>(); }

protected:
    T& View() const { return static_cast<T&>(AnyView()); }
};

}  // namespace tarvello
