/*
 * Turns SDL's events into the pointer, key and text events of `Input`. `Forward` chooses by the
 * event's type and drops what it does not know; positions go through `MouseAt` or `ForwardFinger`
 * and come out in pixels, counted from the bottom left. Both rely on the sizes last given to
 * `SetWindowSize`, so it should be called before events are forwarded. The mouse's position and
 * the fingers' slots are remembered between events.
 */
#include "platform/engine/SdlInput.h"

#include <algorithm>

#include <SDL.h>

namespace tarvello {
namespace {

Key KeyOf(const SDL_Keysym& key) {
    // The console's key is known by its place; the rest by what the player's layout prints on them.
    if (key.scancode == SDL_SCANCODE_GRAVE) return Key::BackQuote;

    static constexpr std::pair<SDL_Keycode, Key> Keys[] = {
        {SDLK_BACKSPACE, Key::Backspace},
        {SDLK_DELETE, Key::Delete},
        {SDLK_RETURN, Key::Enter},
        {SDLK_KP_ENTER, Key::Enter},
        {SDLK_ESCAPE, Key::Escape},
        {SDLK_TAB, Key::Tab},
        {SDLK_SPACE, Key::Space},
        {SDLK_F1, Key::F1},
        {SDLK_LEFT, Key::Left},
        {SDLK_RIGHT, Key::Right},
        {SDLK_UP, Key::Up},
        {SDLK_DOWN, Key::Down},
        {SDLK_HOME, Key::Home},
        {SDLK_END, Key::End},
        {SDLK_LSHIFT, Key::LeftShift},
        {SDLK_RSHIFT, Key::RightShift},
        {SDLK_LCTRL, Key::LeftControl},
        {SDLK_RCTRL, Key::RightControl},
        {SDLK_a, Key::A},
        {SDLK_c, Key::C},
        {SDLK_v, Key::V},
        {SDLK_x, Key::X},
    };
    // A layout without Latin letters, such as Arabic, has its shortcuts where an English one does.
    const bool isLetterKey = key.scancode >= SDL_SCANCODE_A && key.scancode <= SDL_SCANCODE_Z;
    // On a Russian layout, the key where an English one has C gives a code above 127. It lies 2
    // places after A, so it becomes `SDLK_a` + 2, which is `SDLK_c`.
    const SDL_Keycode code = isLetterKey && key.sym > 127 ? SDLK_a + (key.scancode - SDL_SCANCODE_A) : key.sym;
    const auto found = std::ranges::find(Keys, code, &std::pair<SDL_Keycode, Key>::first);
    return found == std::end(Keys) ? Key::None : found->second;
}

}  // namespace

void SdlInput::SetWindowSize(Vec2 points, Vec2 pixels) {
    // `MouseAt` divides by the points, so neither side may be 0.
    _points = glm::max(points, 1.0f);
    _pixels = pixels;
}

void SdlInput::Forward(const SDL_Event& event, Input& input) {
    switch (event.type) {
        case SDL_MOUSEMOTION: return input.Push({PointerAction::Move, MouseAt(event.motion.x, event.motion.y)});
        case SDL_MOUSEWHEEL:
            return input.Push({PointerAction::Scroll, _mouse, MousePointer, event.wheel.preciseY * WheelNotch});
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
            if (event.button.button != SDL_BUTTON_LEFT) return;
            return input.Push({event.type == SDL_MOUSEBUTTONDOWN ? PointerAction::Down : PointerAction::Up,
                               MouseAt(event.button.x, event.button.y)});

        case SDL_FINGERDOWN: return ForwardFinger(event, PointerAction::Down, input);
        case SDL_FINGERMOTION: return ForwardFinger(event, PointerAction::Move, input);
        case SDL_FINGERUP: return ForwardFinger(event, PointerAction::Up, input);

        case SDL_TEXTINPUT: return input.PushText(event.text.text);
        case SDL_KEYDOWN:
        case SDL_KEYUP:
            if (const Key key = KeyOf(event.key.keysym); key != Key::None)
                input.PushKey(key, event.type == SDL_KEYDOWN);
            return;

        case SDL_WINDOWEVENT:
            if (event.window.event != SDL_WINDOWEVENT_FOCUS_LOST) return;
            // Fingers that are still down lose their slots, so their moves and lifts are ignored
            // until they touch again.
            _fingers.clear();
            return input.PushFocusLoss();
    }
}

Vec2 SdlInput::MouseAt(int x, int y) {
    // Takes the middle of the point, then turns y upwards and scales. In a window of 1280x720
    // points and 2560x1440 pixels, the mouse at (0, 0) becomes (0.5, 719.5) and then (1, 1439).
    const Vec2 center = Vec2{x, y} + 0.5f;
    return _mouse = Vec2{center.x, _points.y - center.y} * _pixels / _points;
}

void SdlInput::ForwardFinger(const SDL_Event& event, PointerAction action, Input& input) {
    auto slot = std::ranges::find(_fingers, event.tfinger.fingerId);
    if (slot == _fingers.end()) {
        if (action != PointerAction::Down) return;
        // A lifted finger leaves its slot empty instead of erasing it, so the others keep their
        // index. If 0 and 1 are down and 0 is lifted, the next finger becomes 0 while 1 stays 1.
        slot = std::ranges::find(_fingers, std::optional<int64_t>{});
        if (slot == _fingers.end()) slot = _fingers.emplace(slot);
    }
    *slot = action == PointerAction::Up ? std::nullopt : std::optional{event.tfinger.fingerId};
    // SDL gives fingers as fractions of the window with y downwards, so the points play no part. A
    // lift still sends its index, though the slot is already free.
    input.Push(
        {action, Vec2{event.tfinger.x, 1 - event.tfinger.y} * _pixels, static_cast<int>(slot - _fingers.begin())});
}

}  // namespace tarvello
