/*
 * Opening fetches the view, resets what the last showing owned, initialises the view and starts
 * its panel, before `OnShown` runs and the opening is announced. Closing a panel goes through its
 * hide effect, whose end calls back through `NeedToHide`; a view that is no panel is closed
 * directly. Either way `AnnounceClosed` runs `OnHidden`.
 */
#include "ui/framework/UIMediator.h"

#include "ui/framework/IUIManager.h"

namespace tarvello {

void UIMediatorBase::OnRegister() {
    jSetWindowLastSiblingSignal->AddListener(this, [this](TypeId type) {
        if (type == GetViewType()) jUIManager->SetViewLastSibling(type);
    });
}

void UIMediatorBase::HandleShow(const WindowParameter& parameter) {
    // The last closing is thus announced before this opening.
    if (UIPanelView* panel = Panel()) panel->FinishHiding();
    Show(parameter);
}

void UIMediatorBase::Show(const WindowParameter& parameter) {
    _view = jUIManager->GetView(GetViewType());
    _whileShown.Reset();
    _view->NeedToHide = {this, &UIMediatorBase::OnPanelClosed};
    _view->Initialize(parameter);
    if (UIPanelView* panel = Panel()) panel->Show();
    OnShown();
    jWindowOpenedSignal->Dispatch(GetViewType());
}

void UIMediatorBase::Hide() {
    if (!_view) return;
    if (UIPanelView* panel = Panel()) return panel->Hide();

    AnnounceClosed();
    jUIManager->CloseView(GetViewType());
}

void UIMediatorBase::OnPanelClosed() {
    // Closed before `OnHidden` can run, so a reopening from there is not undone.
    jUIManager->CloseView(GetViewType());
    AnnounceClosed();
}

void UIMediatorBase::AnnounceClosed() {
    const Lifetime closing = _whileShown.GetLifetime();
    OnHidden();
    if (closing.IsAlive()) _whileShown.Reset();  // Otherwise `OnHidden` has opened the panel again.
    jWindowClosedSignal->Dispatch(GetViewType());
}

UIView& UIMediatorBase::AnyView() const {
    if (_view) return *_view;
    throw std::logic_error(
        fmt::format("View for {} didn't exist, please call *Show(params)* method", ClassId().Name()));
}

}  // namespace tarvello
