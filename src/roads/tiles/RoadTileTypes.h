#pragma once

#include "core/values/Directions.h"

namespace tarvello {

/// Named for the sides on which the tile is open.
NAMED_ENUM(RoadTileType, Straight_LB_RT, Straight_LT_RB, Deadlock_LB, Deadlock_RB, Deadlock_LT, Deadlock_RT, Turn_LB_LT,
           Turn_LB_RB, Turn_LT_RT, Turn_RB_RT, Intersection, Tside_LB_LT_RB, Tside_LT_LB_RT, Tside_RT_LT_RB,
           Tside_RB_LB_RT, CityEnter);

NAMED_ENUM(RoadTileShape, Straight, Deadlock, Turn, Crossroads);
NAMED_ENUM(RoadMarkingsType, Zebra, WhiteLine, YellowDashLine, DividerFull, DividerEnd);
NAMED_ENUM(RoadTileState, Normal, New, Delete, Head);

RoadTileShape ToShape(RoadTileType type);
bool IsOpenOn(RoadTileType type, Directions side);

/// The type that is open on exactly these sides; with none, it runs along x.
RoadTileType TileTypeOpenOn(const BySide<bool>& sides);

constexpr bool IsDivider(RoadMarkingsType markings) {
    return markings == RoadMarkingsType::DividerFull || markings == RoadMarkingsType::DividerEnd;
}

/// The side of a tile that lies between two neighbouring corners. Corner S ends side S, going anticlockwise.
constexpr Directions ToAdjacentRoadToEdge(Directions start, Directions end) {
    return Clockwise(start) == end ? start : end;
}

}  // namespace tarvello
