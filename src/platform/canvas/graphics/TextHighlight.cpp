/*
 * Draws one quad in the graphic's colour per stretch, as high as the rectangle; a stretch of (10,
 * 25) starts 10 from the left and is 15 wide.
 */
#include "platform/canvas/graphics/TextHighlight.h"

#include "platform/canvas/graphics/Painter.h"

namespace tarvello {

REGISTER_COMPONENTS(TextHighlight);

void TextHighlight::Draw(Painter& painter) {
    const Rect line = GetRect().LocalRect();
    DrawList& list = Begin(painter);
    for (const Vec2 stretch : _stretches) {
        const Rect area{line.X + stretch.x, line.Y, stretch.y - stretch.x, line.Height};
        list.AddQuad(nullptr, area, {}, {}, GetColor());
    }
}

}  // namespace tarvello
