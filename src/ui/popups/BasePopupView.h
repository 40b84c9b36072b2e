#pragma once

#include "ui/framework/UIPanelView.h"
#include "ui/popups/IPopupManager.h"

namespace tarvello {

/// A small modal window that gives one answer. It never becomes `Visible` as a panel does, and it disappears at once.
/// Its template lists the buttons that simply answer `Ok` or `Cancel`.
class BasePopupView : public UIPanelView {
public:
    void Describe(Fields& fields) override;

    /// At every opening. An override calls this one first, and then fills the view from `Settings`.
    using UIPanelView::Initialize;
    virtual void Initialize(PopupSettingsPtr settings);

    virtual void Show(Callback<PopupResult> callback);
    void Show() override { Open({}); }
    void Hide() override;

    void OnOkButtonClick() { Close(PopupResult::Ok); }
    void OnCancelButtonClick() { Close(PopupResult::Cancel); }
    void Close(PopupResult result);

protected:
    void OnCreate() override;
    void OnUpdate() override;

    /// Whoever takes it answers in the popup's stead.
    Callback<PopupResult> TakeCallback() { return std::exchange(_currentPopupCallback, nullptr); }

    /// Throws when the popup was opened with settings of another class.
    template <class T = IPopupSettings>
    T& Settings() const {
        return dynamic_cast<T&>(*_settings);
    }

    /// The owner for what an opening starts. It ends when the popup closes or gets new settings.
    const Scope& WhileOpen() const { return _whileOpen; }

    PopupResult CurrentPopupResult = PopupResult::Cancel;

private:
    void Open(Callback<PopupResult> callback);

    Inject<PopupOpenedSignal> jPopupOpenedSignal{this};
    Inject<PopupClosedSignal> jPopupClosedSignal{this};

    std::vector<Ref<Button>> _okButtons;
    std::vector<Ref<Button>> _cancelButtons;
    PopupSettingsPtr _settings;
    Callback<PopupResult> _currentPopupCallback;
    Scope _whileOpen;
};

}  // namespace tarvello
