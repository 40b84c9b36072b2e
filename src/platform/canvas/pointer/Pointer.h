#pragma once

#include "platform/input/InputEvents.h"
#include "platform/object/Ref.h"

namespace tarvello {

class Node;

/// The mouse or one finger, as its handlers see it. Positions are screen pixels, y up.
struct Pointer {
    int Id = MousePointer;
    Vec2 Position{};
    Vec2 Delta{};  ///< Its latest move.
    Vec2 PressPosition{};
    float Wheel = 0;
    bool IsDown = false;
    bool IsDragging = false;
    bool IsOverUI = false;

    Ref<Node> Hovered;  ///< The foremost node under it.
    Ref<Node> Pressed;  ///< Where the down went, and the up will go.
    Ref<Node> Dragged;  ///< Where the drag goes once there is one.
};

// A component hears of the pointer by implementing some of these, for as long as it is enabled. Enter and exit go to
// the node under the pointer and to all above it; every other event goes to the nearest of them that has a handler.
//
//     a click:  enter, down, up, click
//     a drag:   enter, down, begin-drag, drag ..., up, drop, end-drag
//
// When a drag goes to another node than the down did, as for a button in a list, the up comes as the drag begins.

#define TARVELLO_POINTER_HANDLER(Event)                     \
    class I##Event##Handler {                               \
    public:                                                 \
        virtual ~I##Event##Handler() = default;             \
        virtual void On##Event(const Pointer& pointer) = 0; \
    }

TARVELLO_POINTER_HANDLER(PointerEnter);  // IPointerEnterHandler::OnPointerEnter, and so on.
TARVELLO_POINTER_HANDLER(PointerExit);
TARVELLO_POINTER_HANDLER(PointerDown);
TARVELLO_POINTER_HANDLER(PointerUp);
TARVELLO_POINTER_HANDLER(PointerClick);
TARVELLO_POINTER_HANDLER(Grab);  // Told at the down: a drag, should there be one, will come here.
TARVELLO_POINTER_HANDLER(BeginDrag);
TARVELLO_POINTER_HANDLER(Drag);
TARVELLO_POINTER_HANDLER(EndDrag);
TARVELLO_POINTER_HANDLER(Drop);
TARVELLO_POINTER_HANDLER(Scroll);

#undef TARVELLO_POINTER_HANDLER

/// A press selects the nearest node that has one of these.
class ISelectionHandler {
public:
    virtual ~ISelectionHandler() = default;
    virtual void OnSelectionChanged(bool selected) = 0;
};

}  // namespace tarvello
