/*
 * Turns raw pointer events into enter, press, click, drag, drop and scroll messages for nodes. For
 * each event ReadInput first moves the pointer, which updates what it hovers over, and then
 * handles the action. Press fixes which nodes the up, click and drag belong to; Move starts the
 * drag once the pointer has gone far enough, and Release ends it all and forgets those nodes.
 * After the events, pointers are hovered once more, because nodes can move under them, and lifted
 * fingers are dropped.
 */
#include "platform/canvas/pointer/PointerSystem.h"

#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasSystem.h"
#include "platform/canvas/pointer/PointerMessage.h"
#include "platform/input/Input.h"
#include "platform/picking/Picking.h"
#include "platform/scene/Stage.h"
#include "platform/values/Find.h"

namespace tarvello {
namespace {

using Message = PointerMessage;

/// How far a pressed pointer moves before it drags.
constexpr float DragThreshold = 10;

/// The nearest node, from `node` up, that takes any of the messages.
template <class... Messages>
Node* Taker(Node* node, const Messages&... messages) {
    while (node && !(messages.IsTakenBy(*node) || ...)) node = node->Parent();
    // Null when nothing up to the root takes any of them; Send ignores that.
    return node;
}

void Send(const Message& message, const Ref<Node>& node, const Pointer& pointer) {
    if (node) message.SendTo(*node, pointer);
}

void TellSelection(const Node* node, bool selected) {
    if (!node) return;
    for (ISelectionHandler* handler : node->GetAll<ISelectionHandler>()) handler->OnSelectionChanged(selected);
}

}  // namespace

PointerSystem::PointerSystem(Scene& scene) : _scene(scene) {
    // Without an Input, ReadInput is not hooked up to the stage.
    if (!scene.Services().IsBound<Input>()) return;
    _input = &scene.Service<Input>();
    scene.Service<Stage>().OnInput.AddListener(this, &PointerSystem::ReadInput);
}

std::vector<Node*> PointerSystem::HitsAt(Vec2 screenPoint) const {
    const std::span<Node* const> hits = _scene.System<CanvasSystem>().HitsAt(screenPoint);
    // Copied, so that the result does not depend on the storage behind the span.
    return {hits.begin(), hits.end()};
}

bool PointerSystem::IsOverUI(Vec2 screenPoint) const {
    return !_scene.System<CanvasSystem>().HitsAt(screenPoint).empty();
}

float PointerSystem::ScaledWay(float pixels) const {
    // A scale below 1 does not shorten the way: 10 becomes 20 at scale 2, but stays 10 at scale
    // 0.5.
    return pixels * std::max(Canvas::OverlayScale(_scene), 1.0f);
}

bool PointerSystem::IsPointerOverUI() const {
    return _input && IsOverUI(_input->MousePosition());
}

bool PointerSystem::IsPointerOverOverlay() const {
    const std::vector<Node*> hits = HitsAt(_input->MousePosition());
    return !hits.empty() && Canvas::RootOf(*hits.front())->Mode() == CanvasMode::Overlay;
}

void PointerSystem::Select(Node* node) {
    if (_selected == node) return;
    // The new selection is stored before the old node hears of its loss. Its handler may select
    // something else, in which case the next line keeps `node` from being told that it is
    // selected.
    TellSelection(std::exchange(_selected, node).Get(), false);
    if (_selected == node) TellSelection(node, true);
}

void PointerSystem::ReadInput() {
    _input->UnsteadyWay = ScaledWay(DragThreshold);  // What is no drag is a tremble.
    for (const PointerEvent& event : _input->PointerEvents()) {
        Tracked& pointer = Track(event);
        // Has to come first, since press, release and scroll all look for their takers from the
        // hovered node. This is also how a new finger enters a node before its down.
        Move(pointer, event.Position);
        if (event.Action == PointerAction::Down) Press(pointer);
        if (event.Action == PointerAction::Up) Release(pointer);
        if (event.Action == PointerAction::Scroll) {
            pointer.Wheel = event.Wheel;
            Send(Message::Scroll, Taker(pointer.Hovered.Get(), Message::Scroll), pointer);
        }
    }

    // Things also move under a pointer that keeps still, but a mouse at rest over the map is not worth a ray in every
    // frame. A finger that has lifted is over nothing.
    const auto isGone = [](const Tracked& pointer) { return pointer.Id != MousePointer && !pointer.IsDown; };
    // A mouse that was over UI is looked at even when none is there now, so that it leaves UI that
    // vanished beneath it.
    for (Tracked& pointer : _pointers) {
        if (isGone(pointer)) {
            Hover(pointer, nullptr);
        } else if (pointer.IsDown || pointer.IsOverUI || IsOverUI(pointer.Position)) {
            Hover(pointer, NodeUnder(pointer));
        }
    }
    // Only after the loop has hovered them over nothing, which sends the exits still due.
    std::erase_if(_pointers, isGone);
}

PointerSystem::Tracked& PointerSystem::Track(const PointerEvent& event) {
    Tracked* known = FindBy(_pointers, &Pointer::Id, event.Pointer);
    // A new pointer starts at the event's position, so its first move has no delta.
    return known ? *known : _pointers.emplace_back(Tracked{{event.Pointer, event.Position}});
}

Node* PointerSystem::NodeUnder(Tracked& pointer) const {
    const std::span<Node* const> hits = _scene.System<CanvasSystem>().HitsAt(pointer.Position);
    // Kept for handlers and for the next look at a resting mouse. UI hides the scene: the ray is
    // cast only where no canvas is hit.
    pointer.IsOverUI = !hits.empty();
    if (pointer.IsOverUI) return hits.front();

    // A press that no handler took is panning the map, and a ray is dear in a large city.
    if (pointer.IsDown && !pointer.Pressed && !pointer.Clickable && !pointer.Dragged) return nullptr;

    const std::optional<RayHit> hit = _scene.System<Picking>().RaycastScreen(pointer.Position);
    return hit ? hit->Target : nullptr;
}

void PointerSystem::Move(Tracked& pointer, Vec2 position) {
    const Vec2 delta = position - std::exchange(pointer.Position, position);
    // An event without movement keeps the last delta, so an up handler can still see how the
    // pointer was moving.
    if (delta != Vec2{}) pointer.Delta = delta;
    Hover(pointer, NodeUnder(pointer));
    if (delta == Vec2{} || !pointer.Dragged) return;

    // Measured straight from the press, so small movements back and forth do not add up to a drag.
    // The move that crosses the threshold sends both begin-drag and drag.
    const float way = glm::distance(position, pointer.PressPosition);
    if (!pointer.IsDragging && way >= ScaledWay(DragThreshold)) BeginDrag(pointer);
    if (pointer.IsDragging) Send(Message::Drag, pointer.Dragged, pointer);
}

void PointerSystem::Hover(Tracked& pointer, Node* node) {
    // Null does not take this shortcut: nodes may still be waiting for their exit although nothing
    // is hovered any more.
    if (node && pointer.Hovered == node) return;
    pointer.Hovered = node;

    std::vector<Ref<Node>>& entered = pointer.Entered;
    // Nodes are entered from the root down, so going backwards sends exits from the inside out,
    // and erasing does not shift the entries still to come. From one button to another in the same
    // panel, only the first button gets an exit; the panel stays entered.
    for (size_t index = entered.size(); index-- > 0;) {
        if (node && entered[index] && node->IsWithin(*entered[index])) continue;
        Send(Message::Exit, entered[index], pointer);
        entered.erase(entered.begin() + index);
    }
    Enter(pointer, node);
}

void PointerSystem::Enter(Tracked& pointer, Node* node) {
    if (!node) return;
    // Parents first, so that a panel hears of the pointer before the button in it.
    Enter(pointer, node->Parent());
    if (std::ranges::find(pointer.Entered, node, &Ref<Node>::Get) != pointer.Entered.end()) return;
    pointer.Entered.emplace_back(node);
    Message::Enter.SendTo(*node, pointer);
}

void PointerSystem::Press(Tracked& pointer) {
    Node* node = pointer.Hovered.Get();
    pointer.IsDown = true;
    pointer.PressPosition = pointer.Position;
    pointer.Delta = {};
    // All three targets are settled before any handler runs, so what a handler changes does not
    // redirect this press. A node that takes only the up counts here as well, and keeps the down
    // from going to a node above it.
    pointer.Pressed = Taker(node, Message::Down, Message::Up);
    pointer.Clickable = Taker(node, Message::Click);
    pointer.Dragged = Taker(node, Message::BeginDrag, Message::Drag, Message::EndDrag);

    while (node && !node->Get<ISelectionHandler>()) node = node->Parent();
    // Null if no node up to the root can be selected, which clears the selection.
    Select(node);
    Send(Message::Down, pointer.Pressed, pointer);
    Send(Message::Grab, pointer.Dragged, pointer);
}

void PointerSystem::BeginDrag(Tracked& pointer) {
    pointer.IsDragging = true;
    // A press that became a drag does not click, even if it ends where it began.
    pointer.Clickable = nullptr;
    Send(Message::BeginDrag, pointer.Dragged, pointer);
    // Emptying Pressed keeps Release from sending a second up.
    if (pointer.Pressed != pointer.Dragged) Send(Message::Up, std::exchange(pointer.Pressed, nullptr), pointer);
}

void PointerSystem::Release(Tracked& pointer) {
    pointer.IsDown = false;
    Send(Message::Up, pointer.Pressed, pointer);
    if (pointer.IsDragging) {
        // The drop goes to what is under the pointer now, and precedes end-drag, so the dragged
        // node can tell at its end what the drop has done.
        Send(Message::Drop, Taker(pointer.Hovered.Get(), Message::Drop), pointer);
        Send(Message::EndDrag, pointer.Dragged, pointer);
    } else if (pointer.Clickable == Taker(pointer.Hovered.Get(), Message::Click)) {
        // Only if the nearest taker of clicks is the same as at the press. Where nothing takes
        // drags, the pointer may leave a button and come back, and still click.
        Send(Message::Click, pointer.Clickable, pointer);
    }
    // Reset after the messages, so handlers of the drop and end-drag still see IsDragging set.
    pointer.IsDragging = false;
    pointer.Pressed = pointer.Clickable = pointer.Dragged = nullptr;
}

}  // namespace tarvello
