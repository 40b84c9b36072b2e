#pragma once

#include <array>
#include <span>
#include <string_view>
#include <variant>
#include <vector>

#include "platform/input/InputEvents.h"

namespace tarvello {

class IClipboard {
public:
    virtual ~IClipboard() = default;
    virtual std::string Text() const = 0;
    virtual void SetText(const std::string& text) = 0;
};

/// A clipboard that the game shares with nobody.
class PrivateClipboard final : public IClipboard {
public:
    std::string Text() const override { return _text; }
    void SetText(const std::string& text) override { _text = text; }

private:
    std::string _text;
};

/// What the player does, as it stood when the frame began. However short a press was, it begins in one frame and ends
/// in a later one, before which a frame has shown all of its way but a last tremble; the next press begins later still.
/// The first finger on the screen also works the mouse button and position.
class Input {
public:
    Vec2 MousePosition() const { return _mousePosition; }
    bool MouseWentDown() const { return _mouse.WentDown; }
    bool MouseIsHeld() const { return _mouse.IsHeld; }
    bool MouseWentUp() const { return _mouse.WentUp; }

    /// This frame's turn of the wheel; see `WheelNotch`.
    float Wheel() const { return _wheel; }

    /// In the order in which the fingers came down.
    std::span<const Touch> Touches() const { return _touches; }

    bool WentDown(Key key) const { return StateOf(key).WentDown; }
    bool IsHeld(Key key) const { return StateOf(key).IsHeld; }
    bool WentUp(Key key) const { return StateOf(key).WentUp; }

    /// This frame's events, in the order in which they happened.
    std::span<const PointerEvent> PointerEvents() const { return _pointerEvents; }
    std::span<const Keystroke> Keystrokes() const { return _keystrokes; }

    IClipboard& Clipboard() { return _clipboard ? *_clipboard : _privateClipboard; }
    void UseClipboard(IClipboard* clipboard) { _clipboard = clipboard; }

    // The way in, for the window and for tests alike. What is pushed shows from the next `BeginFrame` on.

    void Push(const PointerEvent& event) { _pending.emplace_back(event); }
    void PushKey(Key key, bool down) { _pending.emplace_back(KeyChange{key, down}); }
    void PushText(std::string_view text) { _pending.emplace_back(std::string{text}); }

    /// Lets go of all that is held, since the window will not hear of it.
    void PushFocusLoss() { _pending.emplace_back(FocusLoss{}); }

    void BeginFrame();

    /// In pixels: how far a hand may tremble that only taps. Were that a way of its own, a slow machine would take one
    /// frame more for each tap, and the tap for a long press.
    float UnsteadyWay = 10;

private:
    struct KeyChange {
        Key Changed;
        bool Down;
    };
    struct FocusLoss {};

    struct ButtonState {
        bool IsHeld = false;
        bool WentDown = false;
        bool WentUp = false;

        /// Whether that was a change.
        bool Set(bool held);
    };

    const ButtonState& StateOf(Key key) const { return _keys[static_cast<size_t>(key)]; }
    Touch* FindTouch(int fingerId);
    bool ComesTooSoon(const PointerEvent& event);

    void Apply(const PointerEvent& event);
    void Apply(KeyChange change);
    void Apply(const std::string& text);
    void Apply(FocusLoss);
    bool ApplyToTouch(const PointerEvent& event);
    bool ApplyToMouse(const PointerEvent& event);

    std::vector<std::variant<PointerEvent, KeyChange, std::string, FocusLoss>> _pending;
    std::vector<PointerEvent> _pointerEvents;
    std::vector<Keystroke> _keystrokes;
    std::vector<Touch> _touches;
    std::array<ButtonState, static_cast<size_t>(Key::Count)> _keys{};
    ButtonState _mouse;
    int _mouseHolder = MousePointer;  // Who works the mouse: itself, or the first finger.
    Vec2 _mousePosition{};
    Vec2 _mouseStart{};  // Where this frame's way began.
    float _wheel = 0;
    PrivateClipboard _privateClipboard;
    IClipboard* _clipboard = nullptr;
};

}  // namespace tarvello
