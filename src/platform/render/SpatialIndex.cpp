/*
 * Threads entries into linked lists, one for each bucket, chosen by a box's size and centre. Place
 * unlinks an entry before it links it anew, and Query walks the buckets near a box and tests the
 * boxes themselves, since distant cells share a bucket.
 */
#include "platform/render/SpatialIndex.h"

namespace tarvello {

SpatialIndex::SpatialIndex() : _buckets(Levels * Side * Side + 1) {}

void SpatialIndex::Place(Entry& entry, const Bounds& box) {
    Remove(entry);
    entry.Box = box;

    const float size = std::max(box.Size().x, box.Size().y);
    // Cells are 4, 16, 64 and 256 wide, so a box of size 20 lies on level 2 and one of 300 in the
    // last bucket.
    int level = 0;
    while (level < Levels && size > CellSize(level)) ++level;
    Entry*& head = level < Levels ? _buckets[BucketOf(CellAt(box.Center(), level), level)] : _buckets.back();

    entry.Link = &head;
    entry.Next = std::exchange(head, &entry);
    if (entry.Next) entry.Next->Link = &entry.Next;
}

void SpatialIndex::Remove(Entry& entry) {
    if (!entry.Link) return;
    // Link may point to a bucket's head or to another entry's Next, so neither needs a search.
    if (entry.Next) entry.Next->Link = entry.Link;
    *std::exchange(entry.Link, nullptr) = entry.Next;
}

void SpatialIndex::Query(const Bounds& box, std::vector<Renderer*>& found) const {
    const auto search = [&](const Entry* entry) {
        for (; entry; entry = entry->Next) {
            if (entry->Box.Overlaps(box)) found.push_back(entry->Item);
        }
    };

    for (int level = 0; level < Levels; ++level) {
        // A box is no larger than its cell, so it reaches at most half a cell beyond it.
        const float overhang = CellSize(level) / 2;
        const Vec2i first = CellAt(Vec2{box.Min} - overhang, level);
        // More than 64 cells in a row would wrap around and find the same entries twice.
        const Vec2i last = glm::min(CellAt(Vec2{box.Max} + overhang, level), first + Side - 1);
        for (int y = first.y; y <= last.y; ++y) {
            for (int x = first.x; x <= last.x; ++x) search(_buckets[BucketOf({x, y}, level)]);
        }
    }
    search(_buckets.back());
}

void SpatialIndex::QueryAll(std::vector<Renderer*>& found) const {
    for (const Entry* entry : _buckets) {
        for (; entry; entry = entry->Next) found.push_back(entry->Item);
    }
}

Vec2i SpatialIndex::CellAt(Vec2 point, int level) {
    // In this order, the limits also catch what is not a number.
    const auto limit = [](float cell) { return static_cast<int>(std::min(1e8f, std::max(-1e8f, std::floor(cell)))); };
    return {limit(point.x / CellSize(level)), limit(point.y / CellSize(level))};
}

size_t SpatialIndex::BucketOf(Vec2i cell, int level) {
    // The mask wraps negative cells too: (65, -1) on level 0 becomes (1, 63), bucket 4033.
    return (level * Side + (cell.y & (Side - 1))) * Side + (cell.x & (Side - 1));
}

}  // namespace tarvello
