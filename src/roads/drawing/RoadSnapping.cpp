/*
 * Keeps a moving finger on the line of the last two sketch entries, so that a small wobble does
 * not bend the road. A finger that rests in one cell gets that cell.
 */
#include "roads/drawing/RoadSnapping.h"

#include "core/values/VectorExtensions.h"
#include "model/objects/IMapObject.h"
#include "platform/reactive/Time.h"

namespace tarvello {

namespace {

constexpr double RestSeconds = 0.33;
constexpr int BrakeSnappingDistance = 2;

}  // namespace

Vec2i RoadSnapping::ApplySnapping(Vec2i cell, const MapObjectList& sketch) {
    // The clock restarts only when the cell changes.
    if (std::exchange(_lastSnappingPoint, cell) != cell) _lastSnappingPointUpdateTime = Time::Now();
    if (Time::Now() - _lastSnappingPointUpdateTime > RestSeconds || sketch.size() < 2) return cell;

    const Vec2i head = ToVector2Int(sketch.back()->MapPosition);
    const Vec2i before = ToVector2Int(sketch[sketch.size() - 2]->MapPosition);
    const Vec2i stray = glm::abs(cell - head);
    // After (2, 5) and (3, 5), a finger at (6, 6) is off by 1 and gives (6, 5); at (6, 7) it is
    // off by 2 and keeps its cell.
    if (before.y == head.y && stray.y < BrakeSnappingDistance) return {cell.x, head.y};
    if (before.x == head.x && stray.x < BrakeSnappingDistance) return {head.x, cell.y};
    return cell;
}

}  // namespace tarvello
