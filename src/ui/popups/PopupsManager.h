/*
 * Keeps three collections for popups: the templates, the instances made from them, and the types
 * now open. Instances are keyed by type, so there is at most one popup of a class, and showing it
 * while open fills the same instance again.
 */
#pragma once

#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "platform/context/View.h"
#include "ui/popups/IPopupManager.h"

namespace tarvello {

class PopupsManager final : public View, public IPopupManager {
public:
    void Describe(Fields& fields) override;

    using IPopupManager::Show;
    void Show(PopupSettingsPtr settings, Callback<PopupResult> result = {}) override;
    void Show(PopupSettingsPtr settings, Callback<> onSuccess, Callback<> onCancel) override;
    void ForceClosePopup(TypeId type) override;
    bool IsPopupActive(TypeId type) const override { return _activePopups.contains(type); }
    bool HasNoActivePopup() const override { return _activePopups.empty(); }

private:
    void PostConstruct() override;
    BasePopupView* GetActivePopup(TypeId type) const override;

    /// Made at first use; null when the class has no template.
    BasePopupView* InstanceOf(TypeId type);
    void OnPopupClosedSignal(BasePopupView& popup);

    Inject<PopupOpenedSignal> jPopupOpenedSignal{this};
    Inject<PopupClosedSignal> jPopupClosedSignal{this};

    std::vector<Ref<BasePopupView>> _popupList;
    std::unordered_map<TypeId, Ref<BasePopupView>> _popups;  // Open or not.
    // Changed by the opened and closed signals alone; both public queries read it, so they follow
    // the signals and not the calls to `Show`.
    std::unordered_set<TypeId> _activePopups;
};

}  // namespace tarvello
