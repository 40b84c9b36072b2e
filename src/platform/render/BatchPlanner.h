#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <vector>

#include "platform/math/Rect.h"
#include "platform/render/Material.h"

namespace tarvello {

/// The triangles of one draw call.
struct DrawBatch {
    TextureRef Picture;                ///< Null for plain colour.
    TextureRef SecondPicture;          ///< Usually null; each vertex says which of the two it shows.
    const Material* Shaded = nullptr;  ///< Only when the material has a shader of its own.
    bool HasEffects = false;           ///< Whether any vertex needs the dearer shader.
    MotionType Motion = MotionType::Ordinary;
    std::vector<uint32_t> Indices;
};

/// Sorts shapes into few batches without changing the picture: a shape joins an earlier batch of its kind when nothing
/// that would be drawn after that batch lies beneath it. So text and icons in turn make two batches, not hundreds.
/// Two atlases that really do cover each other again and again, as trees and houses do, come to share a batch.
class BatchPlanner {
public:
    void Reset(Vec2i screenSize);

    /// The batch for the next shape, which covers `area` in screen pixels.
    DrawBatch& Place(const TextureRef& picture, const Material* shaded, const Rect& area);

    /// Whatever is placed from now on goes into later batches than those so far.
    void Seal();

    std::span<const DrawBatch> Batches() const { return {_batches.data(), _count}; }

private:
    static constexpr Vec2i Tiles{128, 72};

    bool TryPair(const TextureRef& picture, const Material* shaded);
    Vec2i TileAt(Vec2 pixel) const;

    std::vector<DrawBatch> _batches;  // Those past `_count` are kept for their capacity.
    size_t _count = 0;
    size_t _sealed = 0;  // How many take no more.
    Vec2 _tilesPerPixel{};
    std::array<uint32_t, Tiles.x * Tiles.y> _topBatch{};  // The last batch that draws in each tile of the screen.
};

}  // namespace tarvello
