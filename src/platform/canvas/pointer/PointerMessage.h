#pragma once

#include "platform/canvas/pointer/EventTrigger.h"

namespace tarvello {

/// One kind of pointer event: who takes it, and how it is handed over. Also for passing events on:
///
///     PointerMessage::Drag.SendTo(list->GetNode(), pointer);
class PointerMessage {
public:
    static const PointerMessage Enter, Exit, Down, Up, Click, Grab, BeginDrag, Drag, EndDrag, Drop, Scroll;

    /// Whether an enabled component of the node takes it.
    bool IsTakenBy(const Node& node) const;

    /// To every enabled component of the node that takes it. An exception in one is logged.
    void SendTo(const Node& node, const Pointer& pointer) const;

private:
    /// Says whether the component is a handler, and calls it if there is a pointer.
    using Delivery = bool (*)(Component&, const Pointer*);

    constexpr PointerMessage(Delivery deliver, EventTrigger::PointerSignal EventTrigger::*signal)
        : _deliver(deliver), _signal(signal) {}

    bool Offer(Component& component, const Pointer* pointer) const;

    Delivery _deliver;
    EventTrigger::PointerSignal EventTrigger::*_signal;
};

}  // namespace tarvello
