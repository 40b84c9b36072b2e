/*
 * Works out how far along the view axis a unit must slide to be drawn behind the buildings that it
 * stands behind. `Survey` files footprints under the screen columns that they cover, and `Place`
 * looks up the unit's column and takes the largest push needed. A depth update just marks the
 * survey stale, so many updates cost one survey at the next `Place`.
 */
#include "roads/traffic/units/UnitDepth.h"

#include "app/IGameManager.h"
#include "mapview/MapObjectView.h"
#include "mapview/depth/MapObjectGeometry.h"
#include "mapview/maps/CityMapView.h"
#include "mapview/maps/GlobalCityMapView.h"
#include "platform/values/Numbers.h"
#include "ui/world/UpdateWorldSpaceDepth.h"

namespace tarvello {

namespace {

constexpr float OneCellShift = 1.293f;
constexpr float HalfWidth = 0.4f;
constexpr float Clearance = 0.01f;

const Vec3 ViewAxis = FromEuler({MapObjectGeometry::ViewPitch, MapObjectGeometry::ViewYaw, 0}) * Vec3{0, 0, 1};

}  // namespace

void UnitDepth::PostConstruct() {
    jUpdateWorldSpaceDepth->AddListener(this, [this] { _isStale = true; });
}

Vec3 UnitDepth::Place(Vec3 ground) {
    if (std::exchange(_isStale, false)) Survey();

    const Vec3 place = MapObjectGeometry::PlaceObjectInDepth(ground, OneCellShift);
    const float ownDepth = glm::dot(place, ViewAxis);
    const float column = ground.x - ground.z;
    const auto near = _footprints.find(FloorToInt(column));
    if (near == _footprints.end()) return place;

    float push = 0;
    // A footprint from (2, 2) to (4, 4) spans columns -2 to 2. A unit at (5, 3), in column 2, is
    // past its x edge and ends at least 0.04 deeper than it; one at (1, 1) is before both far
    // edges and is skipped.
    for (const auto& [min, max, depth] : near->second) {
        const bool sharesColumn = column + HalfWidth > min.x - max.y && column - HalfWidth < max.x - min.y;
        if (!sharesColumn || (ground.x < max.x && ground.z < max.y)) continue;

        // A little more for one that is further back, so that those behind one building keep their order.
        const float beyond = std::max(0.0f, ground.x + ground.z - min.x - min.y);
        push = std::max(push, depth + Clearance * beyond - ownDepth);
    }
    return place + ViewAxis * push;
}

void UnitDepth::Survey() {
    _footprints.clear();
    if (const GlobalCityMapView* global = jGameManager->GetGlobalCityMapView()) Add(global->Objects());
    for (const auto& [sector, map] : jGameManager->CityMapViews()) {
        if (map) Add(map->Objects());
    }
}

void UnitDepth::Add(const std::vector<Ref<MapObjectView>>& views) {
    for (const Ref<MapObjectView>& view : views) {
        if (!view || view->MapObjectModel()->MapObjectType() == MapObjectintTypes::Road) continue;
        const Vec3 origin = view->GetNode().Parent()->Position();
        const Vec2 min = Vec2{origin.x, origin.z} + view->WorldSpacePosition();
        const Vec2 max = min + view->WorldSpaceDimensions();
        const Footprint footprint{min, max, glm::dot(view->WorldPosition(), ViewAxis)};
        // Widened by the same `HalfWidth` as in `Place`, or a unit at the edge would look in a
        // column without this footprint.
        for (int column = FloorToInt(min.x - max.y - HalfWidth); column < max.x - min.y + HalfWidth; ++column) {
            _footprints[column].push_back(footprint);
        }
    }
}

}  // namespace tarvello
