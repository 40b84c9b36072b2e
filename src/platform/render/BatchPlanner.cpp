/*
 * Gives each shape the earliest batch that keeps it above what it covers. A coarse grid holds the
 * highest batch number drawn in each tile; `Place` starts from the greatest number under the
 * shape, walks up to a batch that suits or opens one, and writes its number back.
 */
#include "platform/render/BatchPlanner.h"

#include <algorithm>

namespace tarvello {
namespace {

/// Choosing between two textures costs a little for each pixel, so it waits until one has taken this many batches.
constexpr int BatchesBeforePairing = 3;

bool Suits(const DrawBatch& batch, const TextureRef& picture, const Material* shaded) {
    return batch.Shaded == shaded && (batch.Picture == picture || (picture && batch.SecondPicture == picture));
}

}  // namespace

void BatchPlanner::Reset(Vec2i screenSize) {
    for (DrawBatch& batch : _batches) {
        batch.Picture.reset();
        batch.SecondPicture.reset();
        batch.Indices.clear();
        batch.HasEffects = false;
        batch.Motion = MotionType::Ordinary;
    }
    _count = _sealed = 0;
    _tilesPerPixel = Vec2{Tiles} / Vec2{screenSize};
    _topBatch.fill(0);
}

DrawBatch& BatchPlanner::Place(const TextureRef& picture, const Material* shaded, const Rect& area) {
    const Vec2i first = TileAt(area.Min());
    const Vec2i last = TileAt(area.Max());
    const auto row = [&](int y) { return std::span{_topBatch}.subspan(y * Tiles.x + first.x, last.x - first.x + 1); };

    uint32_t chosen = 0;
    // If the tiles hold 2 and 4, the search starts at 4, and joining 4 itself keeps the order, as
    // indices are appended.
    for (int y = first.y; y <= last.y; ++y) chosen = std::max(chosen, std::ranges::max(row(y)));
    while (chosen < _count && !Suits(_batches[chosen], picture, shaded)) ++chosen;
    if (chosen == _count && TryPair(picture, shaded)) --chosen;

    if (chosen == _count) {
        if (_count++ == _batches.size()) _batches.emplace_back();
        _batches[chosen].Picture = picture;
        // Set even when null, because `Reset` leaves the old value in a reused batch.
        _batches[chosen].Shaded = shaded;
    }
    for (int y = first.y; y <= last.y; ++y) std::ranges::fill(row(y), chosen);
    return _batches[chosen];
}

void BatchPlanner::Seal() {
    _sealed = _count;
    _topBatch.fill(static_cast<uint32_t>(_count));
}

bool BatchPlanner::TryPair(const TextureRef& picture, const Material* shaded) {
    // The test against `_sealed` also covers an empty plan, where `_count - 1` would wrap around.
    if (!picture || shaded || _count == _sealed ||
        std::ranges::count(Batches(), picture, &DrawBatch::Picture) < BatchesBeforePairing)
        return false;
    DrawBatch& last = _batches[_count - 1];
    if (last.Shaded || last.SecondPicture) return false;
    last.SecondPicture = picture;
    return true;
}

Vec2i BatchPlanner::TileAt(Vec2 pixel) const {
    // On a screen 1280 pixels wide a tile spans 10, so x = 25 falls in tile 2. Whatever lies
    // outside counts in the edge tiles.
    return Vec2i{glm::clamp(pixel * _tilesPerPixel, Vec2{0}, Vec2{Tiles - 1})};
}

}  // namespace tarvello
