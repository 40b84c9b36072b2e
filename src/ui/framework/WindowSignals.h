#pragma once

#include "platform/object/Signal.h"
#include "platform/object/TypeId.h"
#include "ui/framework/WindowParameter.h"

namespace tarvello {

class UIPanelView;

// A panel is known by the class of its view, of which a forward declaration is enough.

struct ShowWindowSignal : Signal<TypeId, const WindowParameter&> {
    template <class ViewClass>
    void Show(const WindowParameter& parameter = {}) const {
        Dispatch(TypeId::Of<ViewClass>(), parameter);
    }
};

struct HideWindowSignal : Signal<TypeId> {
    template <class ViewClass>
    void Hide() const {
        Dispatch(TypeId::Of<ViewClass>());
    }
};

struct SetWindowLastSiblingSignal : Signal<TypeId> {};

// A panel's life, in order: opened; its show effect has ended; its hide effect has ended; closed.
struct WindowOpenedSignal : Signal<TypeId> {};
struct SignalOnShownPanel : Signal<UIPanelView&> {};
struct SignalOnHidePanel : Signal<UIPanelView&> {};
struct WindowClosedSignal : Signal<TypeId> {};

/// A panel could not be opened, so whoever waits for it waits in vain.
struct WindowFailedSignal : Signal<TypeId> {};

/// The player has opened something, which ends the placing of a building.
struct PlayerOpenedPanelSignal : Signal<> {};

}  // namespace tarvello
