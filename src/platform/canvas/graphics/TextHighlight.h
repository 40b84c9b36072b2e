#pragma once

#include <vector>

#include "platform/canvas/graphics/Graphic.h"

namespace tarvello {

/// Colours stretches of its rectangle from top to bottom, as for selected text.
class TextHighlight final : public Graphic {
public:
    /// From x to y each, counted from the rectangle's left edge.
    void SetStretches(std::vector<Vec2> stretches) { _stretches = std::move(stretches); }

private:
    void Draw(Painter& painter) override;

    std::vector<Vec2> _stretches;
};

}  // namespace tarvello
