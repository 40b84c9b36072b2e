#pragma once

#include <array>
#include <vector>

#include "platform/math/Bounds.h"

namespace tarvello {

class Renderer;

/// Finds the boxes that overlap another at a cost that follows how many do, not how many there are. It is a stack of
/// loose grids over x and y, each four times as coarse as the last and wrapping around; a box lies in the finest grid
/// whose cells are as large as it is, in the cell of its centre. Moving a box allocates nothing.
class SpatialIndex {
public:
    /// A box's link in the index. It must be removed before it is destroyed.
    struct Entry {
        Renderer* Item = nullptr;
        Bounds Box;
        Entry* Next = nullptr;
        Entry** Link = nullptr;  ///< What points to this entry; null while it is outside.
    };

    SpatialIndex();

    /// Adds or moves the entry. An empty box is never found.
    void Place(Entry& entry, const Bounds& box);
    static void Remove(Entry& entry);

    void Query(const Bounds& box, std::vector<Renderer*>& found) const;
    void QueryAll(std::vector<Renderer*>& found) const;

private:
    static constexpr int Levels = 4;
    static constexpr int Side = 64;

    static float CellSize(int level) { return static_cast<float>(4 << 2 * level); }
    static Vec2i CellAt(Vec2 point, int level);
    static size_t BucketOf(Vec2i cell, int level);

    std::vector<Entry*> _buckets;  // The last holds what is too large for every grid.
};

}  // namespace tarvello
