/*
 * Asks whether a component takes a kind of pointer event and delivers it, both along one path:
 * Offer with a null pointer only asks, with a pointer it also calls. An ordinary component
 * qualifies by implementing the handler interface, an EventTrigger by having listeners on the
 * matching signal. Each message constant pairs the function for the one with the member pointer
 * for the other.
 */
#include "platform/canvas/pointer/PointerMessage.h"

#include "platform/log/Log.h"
#include "platform/scene/Node.h"

namespace tarvello {
namespace {

REGISTER_COMPONENTS(EventTrigger);

template <class Handler>
bool Call(void (Handler::*method)(const Pointer&), Component& component, const Pointer* pointer) {
    // A cast across the hierarchy: the handler interfaces are not related to Component, only the
    // concrete class joins the two.
    auto* handler = dynamic_cast<Handler*>(&component);
    if (handler && pointer) (handler->*method)(*pointer);
    return handler != nullptr;
}

// Takes the method as a template argument, so each instance is a plain function that fits
// Delivery, while Call deduces the handler class from the method's type.
template <auto Method>
bool To(Component& component, const Pointer* pointer) {
    return Call(Method, component, pointer);
}

}  // namespace

const PointerMessage PointerMessage::Enter{To<&IPointerEnterHandler::OnPointerEnter>, &EventTrigger::OnPointerEnter};
const PointerMessage PointerMessage::Exit{To<&IPointerExitHandler::OnPointerExit>, &EventTrigger::OnPointerExit};
const PointerMessage PointerMessage::Down{To<&IPointerDownHandler::OnPointerDown>, &EventTrigger::OnPointerDown};
const PointerMessage PointerMessage::Up{To<&IPointerUpHandler::OnPointerUp>, &EventTrigger::OnPointerUp};
const PointerMessage PointerMessage::Click{To<&IPointerClickHandler::OnPointerClick>, &EventTrigger::OnPointerClick};
const PointerMessage PointerMessage::Grab{To<&IGrabHandler::OnGrab>, &EventTrigger::OnGrab};
const PointerMessage PointerMessage::BeginDrag{To<&IBeginDragHandler::OnBeginDrag>, &EventTrigger::OnBeginDrag};
const PointerMessage PointerMessage::Drag{To<&IDragHandler::OnDrag>, &EventTrigger::OnDrag};
const PointerMessage PointerMessage::EndDrag{To<&IEndDragHandler::OnEndDrag>, &EventTrigger::OnEndDrag};
const PointerMessage PointerMessage::Drop{To<&IDropHandler::OnDrop>, &EventTrigger::OnDrop};
const PointerMessage PointerMessage::Scroll{To<&IScrollHandler::OnScroll>, &EventTrigger::OnScroll};

bool PointerMessage::IsTakenBy(const Node& node) const {
    return std::ranges::any_of(node.Components(), [this](const auto& component) { return Offer(*component, nullptr); });
}

// By index, since a handler may add components.
void PointerMessage::SendTo(const Node& node, const Pointer& pointer) const {
    // The count is taken once, so a component added by a handler does not receive the event during
    // which it was added.
    for (size_t index = 0, count = node.Components().size(); index < count; ++index) {
        Log::Guarded([&] { Offer(*node.Components()[index], &pointer); });
    }
}

bool PointerMessage::Offer(Component& component, const Pointer* pointer) const {
    // Checked again at each delivery, so a component that an earlier handler disabled is passed
    // over.
    if (!component.IsActiveAndEnabled()) return false;
    const auto* trigger = dynamic_cast<EventTrigger*>(&component);
    if (!trigger) return _deliver(component, pointer);

    if (pointer) (trigger->*_signal).Dispatch(*pointer);
    // Without listeners the trigger does not count as a taker, and the search goes on to the node
    // above.
    return (trigger->*_signal).ListenerCount() > 0;
}

}  // namespace tarvello
