#pragma once

#include "platform/math/Vectors.h"
#include "platform/object/Signal.h"

namespace tarvello {

/// The area that the game draws in, in pixels. Screen positions start at its bottom left.
class Screen {
public:
    static constexpr Vec2i DefaultSize{1280, 720};

    Vec2i Size() const { return _size; }
    int Width() const { return _size.x; }
    int Height() const { return _size.y; }
    float Aspect() const { return static_cast<float>(_size.x) / static_cast<float>(_size.y); }

    /// For the window, between frames. A screen is never smaller than one pixel.
    void SetSize(Vec2i size) {
        size = glm::max(size, 1);
        if (std::exchange(_size, size) != size) OnResized.Dispatch();
    }

    Signal<> OnResized;

private:
    Vec2i _size = DefaultSize;
};

}  // namespace tarvello
