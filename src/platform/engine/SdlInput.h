#pragma once

#include <optional>
#include <vector>

#include "platform/input/Input.h"

union SDL_Event;

namespace tarvello {

/// Translates SDL's mouse, finger and keyboard events for `Input`.
class SdlInput {
public:
    /// The window's size in the desktop's points, in which the mouse moves, and in pixels.
    void SetWindowSize(Vec2 points, Vec2 pixels);

    void Forward(const SDL_Event& event, Input& input);

private:
    Vec2 MouseAt(int x, int y);
    void ForwardFinger(const SDL_Event& event, PointerAction action, Input& input);

    Vec2 _points{1};
    Vec2 _pixels{1};
    Vec2 _mouse{};
    std::vector<std::optional<int64_t>> _fingers;  // SDL's ids of the fingers that are down; ours is the index.
};

}  // namespace tarvello
