#pragma once

#include "platform/assets/Texture.h"
#include "platform/math/Rect.h"

namespace tarvello {

/// A named part of a texture.
struct Sprite {
    std::string Name;
    TextureRef Atlas;
    Rect Region;                ///< In the atlas, in pixels from its top left.
    Vec2 Pivot{0.5f, 0.5f};     ///< As a share of the size, from the bottom left.
    float PixelsPerUnit = 1;    ///< Per world unit for the map's art, per canvas unit for the interface's.
    Vec4 Border{};              ///< What slicing leaves unstretched, in pixels: left, bottom, right, top.
    std::vector<Vec2> Outline;  ///< A convex polygon around what is visible, in units from the pivot; may be empty.

    Vec2 Size() const { return Region.Size() / PixelsPerUnit; }

    /// The rectangle that it covers, in units from the pivot.
    Rect Bounds() const { return Rect::Between(-Pivot * Size(), (1.0f - Pivot) * Size()); }

    /// The texture coordinate of a point given as a share of the size, from the bottom left.
    Vec2 UvAt(Vec2 share) const {
        return (Region.Min() + Vec2{share.x, 1 - share.y} * Region.Size()) / Vec2{Atlas->Size};
    }
};

using SpriteRef = std::shared_ptr<const Sprite>;

}  // namespace tarvello
