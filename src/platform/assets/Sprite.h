#pragma once

#include "platform/assets/Texture.h"
#include "platform/math/Rect.h"

namespace tarvello {

/// Where a sprite's pixels lie.
struct AtlasPlace {
    TextureRef Atlas;         ///< Null once the atlas has taken the place back.
    Rect Uv{0, 0, 1, 1};      ///< From the top left.
    mutable int LastUse = 0;  ///< By the atlas's count of pictures.
};

/// A named picture. One from a sheet costs next to nothing until it is first drawn, when it gets its place in an atlas.
struct Sprite {
    std::string Name;
    Vec2 PixelSize{1};
    Vec2 Pivot{0.5f, 0.5f};     ///< As a share of the size, from the bottom left.
    float PixelsPerUnit = 1;    ///< Per world unit for the map's art, per canvas unit for the interface's.
    Vec4 Border{};              ///< What slicing leaves unstretched, in pixels: left, bottom, right, top.
    std::vector<Vec2> Outline;  ///< A convex polygon around what is visible, in units from the pivot; may be empty.

    /// Either this, which gives a PNG file with premultiplied alpha, or a place from the start.
    std::function<std::string()> ReadPicture;
    mutable std::shared_ptr<const AtlasPlace> Placed;

    Vec2 Size() const { return PixelSize / PixelsPerUnit; }

    /// The rectangle that it covers, in units from the pivot.
    Rect Bounds() const { return Rect::Between(-Pivot * Size(), (1.0f - Pivot) * Size()); }

    const TextureRef& Atlas() const { return Place().Atlas; }

    /// The texture coordinate of a point given as a share of the size, from the bottom left.
    Vec2 UvAt(Vec2 share) const { return Place().Uv.Min() + Vec2{share.x, 1 - share.y} * Place().Uv.Size(); }

private:
    const AtlasPlace& Place() const;
};

using SpriteRef = std::shared_ptr<const Sprite>;

}  // namespace tarvello
