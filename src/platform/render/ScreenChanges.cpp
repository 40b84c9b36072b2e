/*
 * Gives every tile of a grid over the screen a hash of what is drawn there, in order, and compares
 * it with the hash of the picture before. Follow starts the tiles from the background or from the
 * hashes of `below`, mixes in the triangles, then marks the tiles that differ and joins neighbours
 * in a row into areas. Share, Areas and CopyTouched read those marks, so they speak of the last
 * picture followed. AnyTile serves both hashing and copying, so the two agree on what a triangle
 * touches.
 */
#include "platform/render/ScreenChanges.h"

#include <algorithm>
#include <bit>

#include "platform/render/Material.h"

namespace tarvello {
namespace {

// The result depends on the order of the values, so swapping two overlapping triangles counts as a
// change. The shift brings the well-mixed upper half down into the lower.
uint64_t Mix(uint64_t hash, uint64_t value) {
    hash = (hash ^ value) * 0x9E3779B97F4A7C15;
    return hash ^ hash >> 32;
}

uint64_t Mix(uint64_t hash, const ScreenVertex& vertex) {
    // This compiles only while a vertex is exactly 28 bytes: three pairs of words and a seventh
    // alone.
    const auto words = std::bit_cast<std::array<uint32_t, 7>>(vertex);
    for (const size_t at : {0, 2, 4}) hash = Mix(hash, words[at] | uint64_t{words[at + 1]} << 32);
    return Mix(hash, words[6]);
}

// An atlas may have given a place that was seen to another sprite, so each new patch counts as a change.
uint64_t Mix(uint64_t hash, const TextureRef& texture) {
    if (!texture) return Mix(hash, 0);
    const int lastPatch = texture->Patches.empty() ? 0 : texture->Patches.rbegin()->first;
    return Mix(Mix(Mix(hash, std::bit_cast<uintptr_t>(texture.get())), texture->Revision), lastPatch);
}

// The material's values are not in here; Follow brings them in through `revisionOf`.
uint64_t Mix(uint64_t hash, const Material& material) {
    hash = Mix(hash, std::hash<std::string>{}(material.Shader));
    for (const std::string& keyword : material.Keywords) hash = Mix(hash, std::hash<std::string>{}(keyword));
    return hash;
}

/// More than the driver's rounding, in pixels.
constexpr float Slack = 0.1f;

/// Up to this width, a triangle's tiles are those of the box around it.
constexpr int FewTiles = 3;

/// Tiles in a row or a column of the screen; none when the last is before the first.
struct Run {
    int First, Last;
};

// In this order, what is not a number counts as 0.
Run TilesBetween(float from, float to, int tiles) {
    // Adding 1 before the cut and taking it off after makes a run that ends left of the screen
    // empty. Of 128 tiles, 2.3 to 4.7 gives 2 to 4, -3 to -2 gives 0 to -1, and 130 to 140 gives
    // 128 to 127.
    const auto end = static_cast<float>(tiles);
    return {static_cast<int>(std::min(std::max(0.0f, from), end)),
            static_cast<int>(std::min(std::max(0.0f, to + 1), end)) - 1};
}

/// How far to the left and to the right a triangle reaches between two heights.
Vec2 ReachBetween(const std::array<Vec2, 3>& corners, float low, float high) {
    Vec2 reach{std::numeric_limits<float>::max(), std::numeric_limits<float>::lowest()};
    for (int index = 0; index < 3; ++index) {
        const Vec2 from = corners[index];
        const Vec2 to = corners[(index + 1) % 3];
        // An edge wholly outside the strip would otherwise widen the reach by its nearer end.
        if (std::max(from.y, to.y) < low || std::min(from.y, to.y) > high) continue;
        for (const float height : {low, high}) {
            // Clamping keeps to the edge's own ends where it stops inside the strip. From (10, 0)
            // to (30, 20), heights 5 and 10 give shares 0.25 and 0.5, so x 15 and 20. A level edge
            // between the two heights divides by zero, and the infinities become 0 and 1, its two
            // ends.
            const float share = std::min(std::max(0.0f, (height - from.y) / (to.y - from.y)), 1.0f);
            const float x = glm::mix(from.x, to.x, share);
            reach = {std::min(reach[0], x - Slack), std::max(reach[1], x + Slack)};
        }
    }
    // If no edge met the strip, left is still beyond right, which TilesBetween turns into an empty
    // run.
    return reach;
}

}  // namespace

template <class Visit>
bool ScreenChanges::AnyTile(const DrawList& list, std::span<const uint32_t, 3> triangle, const Visit& visit) {
    const auto corner = [&](int index) { return list.Vertices()[triangle[index]].Position; };
    const std::array corners{corner(0), corner(1), corner(2)};
    const Vec2 tilesPerPixel = Vec2{Tiles} / Vec2{list.ScreenSize()};
    const Vec2 min = glm::min(glm::min(corners[0], corners[1]), corners[2]) * tilesPerPixel;
    const Vec2 max = glm::max(glm::max(corners[0], corners[1]), corners[2]) * tilesPerPixel;
    const Run rows = TilesBetween(min.y, max.y, Tiles.y);
    Run columns = TilesBetween(min.x, max.x, Tiles.x);
    const bool isLarge = columns.Last - columns.First >= FewTiles;
    for (int y = rows.First; y <= rows.Last; ++y) {
        if (isLarge) {
            // The box around a long, slanting triangle may be nearly empty.
            const float low = static_cast<float>(y) / tilesPerPixel.y;
            const Vec2 reach = ReachBetween(corners, low - Slack, low + 1 / tilesPerPixel.y + Slack) * tilesPerPixel.x;
            columns = TilesBetween(reach[0], reach[1], Tiles.x);
        }
        for (int x = columns.First; x <= columns.Last; ++x) {
            if (visit(y * Tiles.x + x)) return true;
        }
    }
    return false;
}

void ScreenChanges::Follow(const DrawList& list, std::span<const DrawBatch> batches, const ScreenChanges* below,
                           const std::function<uint64_t(const Material&)>& revisionOf) {
    // The old hashes must be set aside before the new ones overwrite them.
    _lastHashes = _hashes;
    const Color& background = list.Background;
    _hashes.fill(Mix(std::bit_cast<uint64_t>(Vec2{background.R, background.G}), std::bit_cast<uint32_t>(background.B)));
    // A change in the picture below thus marks the same tile here too, provided that `below` has
    // followed its own batches first.
    if (below) _hashes = below->_hashes;
    for (const DrawBatch& batch : batches) {
        // The triangles of a restless batch stay out, so its motion alone changes no tile. Only
        // its place in the order is mixed in.
        if (batch.Motion == MotionType::Restless) {
            for (uint64_t& hash : _hashes) hash = Mix(hash, 0);  // It matters what covers it.
            continue;
        }
        // An empty `revisionOf` would throw when called, so it may be left out only if no batch is
        // shaded.
        const uint64_t shading = batch.Shaded ? Mix(revisionOf(*batch.Shaded), *batch.Shaded) : 0;
        const uint64_t looks = Mix(Mix(shading, batch.Picture), batch.SecondPicture);
        for (size_t at = 0; at < batch.Indices.size(); at += 3) {
            const auto triangle = std::span{batch.Indices}.subspan(at).first<3>();
            uint64_t hash = looks;
            for (const uint32_t corner : triangle) hash = Mix(hash, list.Vertices()[corner]);
            AnyTile(list, triangle, [&](int tile) {
                // The hash covers all three corners, so moving one of them changes every tile of
                // the triangle, even those far from that corner.
                _hashes[tile] = Mix(_hashes[tile], hash);
                return false;
            });
        }
    }

    _textures.clear();
    for (const DrawBatch& batch : batches) _textures.insert(_textures.end(), {batch.Picture, batch.SecondPicture});

    _areas.clear();
    const Vec2 size = Vec2{list.ScreenSize()} / Vec2{Tiles};
    for (int tile = 0; tile < std::ssize(_hashes); ++tile) {
        const Vec2i at{tile % Tiles.x, tile / Tiles.x};
        // The tile to the left has been updated for this picture already, and the first column
        // never continues the row above. At 1280 by 720 a tile is 10 by 10 pixels, so changed
        // tiles 5 to 7 of the top row make one area at x 50, 30 wide.
        const bool continues = at.x > 0 && _changed[tile - 1];
        _changed[tile] = _hashes[tile] != _lastHashes[tile];
        if (!_changed[tile]) continue;
        if (continues) {
            _areas.back().Width += size.x;
        } else {
            _areas.push_back({at.x * size.x, at.y * size.y, size.x, size.y});
        }
    }
}

float ScreenChanges::Share() const {
    return static_cast<float>(std::ranges::count(_changed, true)) / static_cast<float>(_changed.size());
}

void ScreenChanges::CopyTouched(const DrawList& list, std::span<const uint32_t> triangles,
                                std::vector<uint32_t>& target) const {
    // The indices must come in threes, as `first<3>` needs three to be left.
    for (; !triangles.empty(); triangles = triangles.subspan(3)) {
        const auto triangle = triangles.first<3>();
        if (AnyTile(list, triangle, [this](int tile) { return _changed[tile]; }))
            target.insert(target.end(), triangle.begin(), triangle.end());
    }
}

}  // namespace tarvello
