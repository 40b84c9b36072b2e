/*
 * Translates between a tile's type and the sides on which it is open, through one table with a row
 * for each type. `ToShape` and `IsOpenOn` index it by the type's number; `TileTypeOpenOn` searches
 * it the other way, for a set of sides packed into bits. A new type needs its row at the matching
 * position, or lookups give another type's data.
 */
#include "roads/tiles/RoadTileTypes.h"

#include <algorithm>

namespace tarvello {

namespace {

using enum RoadTileShape;

struct TileKind {
    RoadTileShape Shape;
    unsigned OpenSides;
};

constexpr unsigned Bit(Directions side) {
    return 1u << static_cast<int>(side);
}

constexpr unsigned LT = Bit(Directions::LeftTop), LB = Bit(Directions::LeftBottom), RT = Bit(Directions::RightTop),
                   RB = Bit(Directions::RightBottom);

/// In the order of `RoadTileType`.
constexpr std::array<TileKind, 16> Kinds{{
    {Straight, LB | RT},
    {Straight, LT | RB},
    {Deadlock, LB},
    {Deadlock, RB},
    {Deadlock, LT},
    {Deadlock, RT},
    {Turn, LB | LT},
    {Turn, LB | RB},
    {Turn, LT | RT},
    {Turn, RB | RT},
    {Crossroads, LB | LT | RB | RT},
    {Crossroads, LB | LT | RB},
    {Crossroads, LT | LB | RT},
    {Crossroads, RT | LT | RB},
    {Crossroads, RB | LB | RT},
    {Crossroads, LB | LT | RB | RT},
}};

const TileKind& KindOf(RoadTileType type) {
    return Kinds.at(static_cast<size_t>(type));
}

}  // namespace

RoadTileShape ToShape(RoadTileType type) {
    return KindOf(type).Shape;
}

bool IsOpenOn(RoadTileType type, Directions side) {
    return KindOf(type).OpenSides & Bit(side);
}

RoadTileType TileTypeOpenOn(const BySide<bool>& sides) {
    unsigned open = 0;
    for (const Directions side : AllSides) open |= sides[side] ? Bit(side) : 0;
    // No row has an empty set, so the search below would run off the table. The other 15
    // combinations of sides all have a row.
    if (open == 0) return RoadTileType::Straight_LB_RT;
    // The first match wins: four open sides give row 10, counted from 0, which is `Intersection`,
    // and not row 15, `CityEnter`, with the same sides.
    return static_cast<RoadTileType>(std::ranges::find(Kinds, open, &TileKind::OpenSides) - Kinds.begin());
}

}  // namespace tarvello
