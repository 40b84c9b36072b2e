/*
 * Opens popups by the class named in their settings and follows which are open. `Show` finds or
 * makes the instance, fills it, brings it to the front and hands it the callback. The set of open
 * popups is not written there: the opened and closed signals fill and empty it, and closing also
 * deactivates the node. An instance is kept after closing, so the next `Show` of its type reuses
 * it.
 */
#include "ui/popups/PopupsManager.h"

#include "core/logging/Logging.h"
#include "platform/canvas/Canvas.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "platform/scene/Node.h"
#include "ui/popups/BasePopupView.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(PopupsManager);

constexpr int AboveTheVeil = 200;

}  // namespace

void PopupsManager::Describe(Fields& fields) {
    fields("PopupList", _popupList);
}

void PopupsManager::PostConstruct() {
    // `InstanceOf` dereferences each entry while it searches, so empty links must go first.
    if (std::erase(_popupList, nullptr) > 0) Log::Warning("Popups list contains nullable prefabs links.");
    jPopupOpenedSignal->AddListener(this, [this](BasePopupView& popup) { _activePopups.insert(popup.ClassId()); });
    jPopupClosedSignal->AddListener(this, &PopupsManager::OnPopupClosedSignal);
}

// When no template has the wanted type, this logs and returns, and `result` is not called.
void PopupsManager::Show(PopupSettingsPtr settings, Callback<PopupResult> result) {
    BasePopupView* popup = InstanceOf(settings->PopupType);
    if (!popup) {
        return Logging::LogError(LoggingChannel::Debug,
                                 fmt::format("Can't open popup of type [{}]", settings->PopupType.Name()));
    }

    // No lesson may stand between the player and this popup, or those that it opens.
    if (settings->LeadsToReload) {
        GetNode().GetOrAdd<Canvas>().SetSortOrder(AboveTheVeil);
        Canvas::RootOf(GetNode())->SetRaycasterEnabled(true);
    }

    try {
        // The popup is filled before it becomes active. If this throws, a popup that was already
        // open stays visible and any other is deactivated, then the caller gets the exception.
        popup->Initialize(std::move(settings));
    } catch (...) {
        // Left on the screen, it would take every click and could never be closed.
        popup->GetNode().SetActive(IsPopupActive(popup->ClassId()));
        throw;
    }
    popup->GetNode().SetAsLastSibling();
    popup->GetNode().SetActive(true);
    popup->Show(std::move(result));
}

// `Hide` runs neither callback. The joint callback takes the owner of `onSuccess`, or this
// manager's lifetime when no `onSuccess` was given.
void PopupsManager::Show(PopupSettingsPtr settings, Callback<> onSuccess, Callback<> onCancel) {
    const auto onClosed = [onSuccess, onCancel](PopupResult result) {
        if (result == PopupResult::Ok) onSuccess();
        if (result == PopupResult::Cancel) onCancel();
    };
    Show(std::move(settings), {onSuccess.WasGiven() ? onSuccess.GetOwner() : GetLifetime(), onClosed});
}

void PopupsManager::ForceClosePopup(TypeId type) {
    if (IsPopupActive(type)) _popups.at(type)->Hide();
}

BasePopupView* PopupsManager::GetActivePopup(TypeId type) const {
    if (IsPopupActive(type)) return _popups.at(type).Get();
    Logging::LogError(LoggingChannel::Debug, fmt::format("Popup view with type [{}] not found", type.FullName()));
    return nullptr;
}

BasePopupView* PopupsManager::InstanceOf(TypeId type) {
    if (_popups.contains(type)) return _popups.at(type).Get();

    for (const Ref<BasePopupView>& prefab : _popupList) {
        if (prefab->ClassId() == type) return (_popups[type] = GetNode().Instantiate(*prefab)).Get();
    }
    return nullptr;
}

void PopupsManager::OnPopupClosedSignal(BasePopupView& popup) {
    // A popup that is not in the set is only logged: its node stays as it is and `AllPopupsClosed`
    // is not dispatched.
    if (_activePopups.erase(popup.ClassId()) == 0) {
        return Logging::LogError(LoggingChannel::Debug,
                                 "Can't remove closed popup. Its not found in active popups list.");
    }
    popup.GetNode().SetActive(false);
    // With two popups open, closing the first leaves one entry and dispatches nothing; closing the
    // second dispatches.
    if (_activePopups.empty()) AllPopupsClosed.Dispatch();
}

}  // namespace tarvello
