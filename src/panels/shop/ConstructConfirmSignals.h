#pragma once

#include "platform/object/Signal.h"
#include "platform/reactive/ReactiveProperty.h"

namespace tarvello {

class MapObjectView;

// The accept and the cancel button of a placement. Dispatching one does what the button does.
struct SignalOnConfirmConstractInView : Signal<> {};
struct SignalOnCancelConstractInView : Signal<> {};
/// Just before the first of those, with the view that is being placed, if any.
struct SignalTutorialOnConfirmConstruct : Signal<MapObjectView*> {};

// What came of it, unless roads are being drawn.
struct SignalOnConfirmConstructSucceed : Signal<> {};
struct SignalOnCancelConstruct : Signal<> {};
/// A sketch of road was dropped, and the drawing goes on.
struct SignalOnCancelConstractWithoutExit : Signal<> {};

/// Lets the tutorial switch either button off.
struct ConstructConfirmPanelModel {
    ReactiveProperty<bool> isAcceptButtonEnabled{true};
    ReactiveProperty<bool> isCancelButtonEnabled{true};
};

}  // namespace tarvello
