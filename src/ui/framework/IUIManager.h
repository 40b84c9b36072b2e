#pragma once

#include <vector>

#include "ui/framework/UIView.h"

namespace tarvello {

class BalancePanelView;
class DialogPanelView;
class HudView;

/// The panels that are always on the screen.
struct UIFilter {
    /// No other panel's opening closes these.
    const std::vector<TypeId> DefaultOnlyVisible{TypeId::Of<HudView>(), TypeId::Of<BalancePanelView>(),
                                                 TypeId::Of<DialogPanelView>()};
    const std::vector<TypeId> StartupShow{TypeId::Of<HudView>(), TypeId::Of<BalancePanelView>()};
};

/// Owns the panels' views, one of each class: makes them from their templates, closes what an opening displaces, and
/// keeps closed ones for reuse. To open a panel with its mediator, dispatch `ShowWindowSignal`.
class IUIManager {
public:
    virtual ~IUIManager() = default;

    /// Oldest first.
    virtual const std::vector<Ref<UIView>>& ActiveUi() const = 0;
    virtual RectTransform& OverlayCanvasTransform() const = 0;

    /// The layer of the flying rewards.
    virtual Node& FlyingPanel() const = 0;

    /// Opens the view if need be. Throws when it has no template.
    virtual UIView& GetView(TypeId type) = 0;

    /// Null unless it is open.
    virtual UIView* GetActiveView(TypeId type) const = 0;

    /// Puts away a view that has finished hiding.
    virtual void CloseView(TypeId type) = 0;

    /// Makes the view ahead of its first opening.
    virtual void LoadView(TypeId type) = 0;
    virtual void SetViewLastSibling(TypeId type) = 0;

    /// They stay open while their hide effects play.
    virtual void HideAll() = 0;

    /// The newest panel that a click beside it may close.
    virtual void HideLastActivePanel() = 0;

    /// It is open, even if it is still coming or already going.
    bool IsViewVisible(TypeId type) const { return GetActiveView(type) != nullptr; }

    template <class T>
    bool IsViewVisible() const {
        return IsViewVisible(TypeId::Of<T>());
    }

    template <class T>
    T& GetView() {
        return static_cast<T&>(GetView(TypeId::Of<T>()));
    }

    template <class T>
    T* GetActiveView() const {
        return static_cast<T*>(GetActiveView(TypeId::Of<T>()));
    }
};

}  // namespace tarvello
