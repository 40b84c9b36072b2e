/*
 * Turns queued input events into the state of one frame. `BeginFrame` wipes what lasts for one
 * frame only, then applies `_pending` in order until a pointer event would come too soon; that one
 * and the rest stay queued. Finger events go through the touches first, and only those of the
 * finger that holds the mouse change the mouse as well. Focus loss is played as ordinary releases
 * on the same path.
 */
#include "platform/input/Input.h"

#include <algorithm>

namespace tarvello {

bool Input::ButtonState::Set(bool held) {
    if (std::exchange(IsHeld, held) == held) return false;
    (held ? WentDown : WentUp) = true;
    return true;
}

void Input::BeginFrame() {
    _pointerEvents.clear();
    _keystrokes.clear();
    _wheel = 0;
    _mouseStart = _mousePosition;
    // Only `IsHeld` is carried over; `WentDown` and `WentUp` fall back to false.
    _mouse = {_mouse.IsHeld};
    for (ButtonState& key : _keys) key = {key.IsHeld};
    std::erase_if(_touches, &Touch::IsOver);
    for (Touch& touch : _touches) touch = {touch.FingerId, TouchPhase::Stationary, touch.Position};

    auto next = _pending.begin();
    for (; next != _pending.end(); ++next) {
        // The window hands over its events once a frame, and the game looks at the pointer as often. What would hide
        // the press, or the last of its way, from it waits for the next frame, with all that follows.
        const auto* pointerEvent = std::get_if<PointerEvent>(&*next);
        if (pointerEvent && ComesTooSoon(*pointerEvent)) break;
        std::visit([this](const auto& event) { Apply(event); }, *next);
    }
    _pending.erase(_pending.begin(), next);
}

Touch* Input::FindTouch(int fingerId) {
    const auto found = std::ranges::find_if(
        _touches, [=](const Touch& touch) { return touch.FingerId == fingerId && !touch.IsOver(); });
    return found == _touches.end() ? nullptr : &*found;
}

// A press waits if the mouse button went up in this frame. A release waits if its press is of this
// frame, or if the way already shown is too long: with the default `UnsteadyWay`, an older press
// that has moved 4 pixels ends now, one that has moved 14 ends a frame later.
bool Input::ComesTooSoon(const PointerEvent& event) {
    if (event.Action == PointerAction::Down) return _mouse.WentUp;
    const Touch* touch = FindTouch(event.Pointer);
    if (!touch && event.Pointer != _mouseHolder) return false;

    const bool hasBegun = touch ? touch->Phase == TouchPhase::Began : _mouse.WentDown;
    const Vec2 place = touch ? touch->Position : _mousePosition;
    const Vec2 start = touch ? place - touch->Delta : _mouseStart;
    const auto isFar = [this, start](Vec2 position) { return glm::distance(start, position) > UnsteadyWay; };
    if (event.Action == PointerAction::Move) return hasBegun && isFar(event.Position);
    return event.Action == PointerAction::Up && (hasBegun || isFar(place));
}

void Input::Apply(const PointerEvent& event) {
    const bool isFinger = event.Pointer != MousePointer;
    if (isFinger && !ApplyToTouch(event)) return;
    // `ApplyToMouse` stands first because it must run for fingers too.
    if (ApplyToMouse(event) || isFinger) _pointerEvents.push_back(event);
}

bool Input::ApplyToTouch(const PointerEvent& event) {
    Touch* touch = FindTouch(event.Pointer);
    if (event.Action == PointerAction::Down) {
        if (touch) return false;
        // Asked before the new touch is added, which would itself count as down.
        if (!_mouse.IsHeld && std::ranges::all_of(_touches, &Touch::IsOver)) _mouseHolder = event.Pointer;
        _touches.push_back({event.Pointer, TouchPhase::Began, event.Position});
        return true;
    }
    if (!touch) return false;

    touch->Delta += event.Position - std::exchange(touch->Position, event.Position);
    // A touch that began in this frame stays `Began` even if it moves.
    if (touch->Phase == TouchPhase::Stationary) touch->Phase = TouchPhase::Moved;
    if (event.Action == PointerAction::Up) touch->Phase = TouchPhase::Ended;
    return true;
}

bool Input::ApplyToMouse(const PointerEvent& event) {
    if (event.Pointer != _mouseHolder) return false;
    _mousePosition = event.Position;
    _wheel += event.Wheel;
    if (event.Action == PointerAction::Down) {
        _mouseStart = event.Position;
        return _mouse.Set(true);
    }
    if (event.Action != PointerAction::Up) return true;
    // A second finger that is still down does not inherit the mouse; the next holder is chosen at
    // a press.
    _mouseHolder = MousePointer;
    return _mouse.Set(false);
}

void Input::Apply(KeyChange change) {
    // The result is ignored, since a repeated key changes no state and is still a keystroke.
    _keys[static_cast<size_t>(change.Changed)].Set(change.Down);
    if (!change.Down) return;
    _keystrokes.push_back({.Pressed = change.Changed,
                           .Shift = IsHeld(Key::LeftShift) || IsHeld(Key::RightShift),
                           .Control = IsHeld(Key::LeftControl) || IsHeld(Key::RightControl)});
}

void Input::Apply(const std::string& text) {
    _keystrokes.push_back({.Text = text});
}

void Input::Apply(FocusLoss) {
    for (Touch& touch : _touches) {
        if (touch.IsOver()) continue;
        Apply(PointerEvent{PointerAction::Up, touch.Position, touch.FingerId});
        touch.Phase = TouchPhase::Canceled;
    }
    // The fingers go first: their release hands the mouse back, and then this changes nothing.
    Apply(PointerEvent{PointerAction::Up, _mousePosition});
    for (ButtonState& key : _keys) key.Set(false);
}

}  // namespace tarvello
