#pragma once

#include <array>
#include <functional>
#include <span>
#include <vector>

#include "platform/render/DrawList.h"

namespace tarvello {

/// Finds where on the screen a picture differs from the one before it, whatever is restless aside.
class ScreenChanges {
public:
    /// Takes in the next picture: these batches of the list, over the background or over what `below` has taken in.
    /// `revisionOf` changes with what a material's shader is given.
    void Follow(const DrawList& list, std::span<const DrawBatch> batches, const ScreenChanges* below = nullptr,
                const std::function<uint64_t(const Material&)>& revisionOf = {});

    /// Of the screen, from 0 to 1.
    float Share() const;

    /// In screen pixels.
    std::span<const Rect> Areas() const { return _areas; }

    /// Adds those of the triangles that reach into one of the areas.
    void CopyTouched(const DrawList& list, std::span<const uint32_t> triangles, std::vector<uint32_t>& target) const;

private:
    static constexpr Vec2i Tiles{128, 72};

    /// Calls `visit` with the index of each tile that the triangle may touch, until that returns true.
    template <class Visit>
    static bool AnyTile(const DrawList& list, std::span<const uint32_t, 3> triangle, const Visit& visit);

    std::array<uint64_t, Tiles.x * Tiles.y> _hashes{};
    std::array<uint64_t, Tiles.x * Tiles.y> _lastHashes{};
    std::array<bool, Tiles.x * Tiles.y> _changed{};
    std::vector<Rect> _areas;           // Each a run of changed tiles.
    std::vector<TextureRef> _textures;  // Of the last picture, so that no new one takes the address of one of them.
};

}  // namespace tarvello
