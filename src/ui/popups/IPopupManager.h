#pragma once

#include <concepts>

#include "platform/object/Signal.h"
#include "ui/popups/PopupSettings.h"

namespace tarvello {

class BasePopupView;

struct PopupOpenedSignal : Signal<BasePopupView&> {};
struct PopupClosedSignal : Signal<BasePopupView&> {};

/// Opens popups, at once and above those that are open. There is one of each class: asking for an open one gives it the
/// new settings and callback. A popup may close, and call back, before `Show` returns. It closes unanswered when the
/// owner of its callback goes, as a panel's `WhileShown()` does.
///
///     jPopupManager->Show(ConfirmPopupSettings{title, question}, {this, &Panel::Leave}, {});
class IPopupManager {
public:
    virtual ~IPopupManager() = default;

    /// The callback runs when the popup is closed already, and may open it again.
    virtual void Show(PopupSettingsPtr settings, Callback<PopupResult> result = {}) = 0;

    /// `Hide` runs neither callback.
    virtual void Show(PopupSettingsPtr settings, Callback<> onSuccess, Callback<> onCancel) = 0;

    template <std::derived_from<IPopupSettings> Settings>
    void Show(Settings settings, Callback<PopupResult> result = {}) {
        Show(std::make_shared<Settings>(std::move(settings)), std::move(result));
    }

    template <std::derived_from<IPopupSettings> Settings>
    void Show(Settings settings, Callback<> onSuccess, Callback<> onCancel) {
        Show(std::make_shared<Settings>(std::move(settings)), std::move(onSuccess), std::move(onCancel));
    }

    /// Its callback gets the answer that the popup has so far.
    virtual void ForceClosePopup(TypeId type) = 0;
    virtual bool IsPopupActive(TypeId type) const = 0;
    virtual bool HasNoActivePopup() const = 0;

    template <class T>
    bool IsPopupActive() const {
        return IsPopupActive(TypeId::Of<T>());
    }

    /// Null, with an error, unless it is open.
    template <class T>
    T* GetActivePopupByType() const {
        return static_cast<T*>(GetActivePopup(TypeId::Of<T>()));
    }

    Signal<> AllPopupsClosed;

private:
    virtual BasePopupView* GetActivePopup(TypeId type) const = 0;
};

}  // namespace tarvello
