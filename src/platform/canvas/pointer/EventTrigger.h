#pragma once

#include "platform/canvas/pointer/Pointer.h"
#include "platform/object/Signal.h"
#include "platform/scene/Component.h"

namespace tarvello {

/// The pointer's events on its node, as signals. It takes only the kinds that somebody listens to, so a list still
/// scrolls under a trigger that waits for presses.
class EventTrigger final : public Component {
public:
    using PointerSignal = Signal<const Pointer&>;

    PointerSignal OnPointerEnter;
    PointerSignal OnPointerExit;
    PointerSignal OnPointerDown;
    PointerSignal OnPointerUp;
    PointerSignal OnPointerClick;
    PointerSignal OnGrab;
    PointerSignal OnBeginDrag;
    PointerSignal OnDrag;
    PointerSignal OnEndDrag;
    PointerSignal OnDrop;
    PointerSignal OnScroll;
};

}  // namespace tarvello
