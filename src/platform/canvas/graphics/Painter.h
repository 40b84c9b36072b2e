#pragma once

#include "platform/canvas/PaintState.h"
#include "platform/render/DrawList.h"

namespace tarvello {

/// Gets a draw list ready for one rectangle after another.
class Painter {
public:
    explicit Painter(DrawList& list);
    ~Painter();

    void MoveTo(const RectTransform& rect, const PaintState& state);
    const PaintState& State() const { return *_state; }

    /// Whether the rectangle is far enough outside its mask, or the screen, to be left out.
    bool IsOutOfSight() const;

    /// How large a unit of the rectangle is on the screen.
    float PixelsPerUnit() const;

    /// The list, set up to draw in the rectangle's own space. `onPixelGrid` moves its origin to the nearest pixel.
    DrawList& Begin(const Material* material, bool onPixelGrid = false);

private:
    DrawList& _list;
    const RectTransform* _rect = nullptr;
    const PaintState* _state = nullptr;
    Material _blend;  // A graphic's material combined with what it inherits.
};

}  // namespace tarvello
