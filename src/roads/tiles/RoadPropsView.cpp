/*
 * Rebuilds the props of a tile on each `UpdateRoadProps`: the old ones go, then the first kind
 * that applies is added, from traffic lights through signs to lamps. `AddPropsItem` puts each new
 * prop in `_items`, through which materials, depth and removal reach it, while traffic lights are
 * also kept by side. Lamps depend on the tile's type and markings, so those must be settled before
 * the update.
 */
#include "roads/tiles/RoadPropsView.h"

#include "platform/json/Fields.h"
#include "platform/reactive/Random.h"
#include "roads/RoadMapObjectView.h"

namespace tarvello {

REGISTER_COMPONENTS(RoadPropsView);

void RoadPropsParams::Describe(Fields& fields) {
    fields("Prefab", Prefab);
    Transforms.Describe(fields);
}

void RoadLampParams::Describe(Fields& fields) {
    fields("Prefab", Prefab)("Transform", Transform)("TileTypes", TileTypes)("MarkingsTypes", MarkingsTypes);
}

void RoadPropsConfig::Describe(Fields& fields) {
    fields("TrafficLights", TrafficLights)("Signs", Signs)("Lamps", Lamps);
}

const RoadPropsParams* RoadPropsConfig::GetRandomTrafficLightParams() const {
    return Random::OneOf(TrafficLights);
}

const RoadPropsParams* RoadPropsConfig::GetRandomSignParams() const {
    return Random::OneOf(Signs);
}

// The first entry that lists both the type and the markings wins, so the order of `Lamps` matters.
const RoadLampParams* RoadPropsConfig::GetLampParams(RoadTileType type, RoadMarkingsType markings) const {
    for (const RoadLampParams& lamp : Lamps) {
        if (std::ranges::count(lamp.TileTypes, type) && std::ranges::count(lamp.MarkingsTypes, markings)) return &lamp;
    }
    return nullptr;
}

void RoadPropsView::Describe(Fields& fields) {
    fields("RoadPropsConfig", Config);
}

void RoadPropsView::UpdateRoadProps(const RoadMapObjectView& road) {
    Clear();
    if (road.IsCrossroads()) return AddTrafficLights(road);
    // A tile right beside a crossroads stays bare. Elsewhere a lamp is looked for once
    // `TryAddSign` has said no, so a tile does not get both.
    if (road.AdjacentCrossroadsCount() > 0 || TryAddSign(road)) return;
    if (const auto* lamp = Config.GetLampParams(road.TileType(), road.MarkingsType())) {
        AddPropsItem(*lamp->Prefab, lamp->Transform);
    }
}

void RoadPropsView::AddTrafficLights(const RoadMapObjectView& road) {
    // Drawn once for the whole crossroads, so that its lights are all of one kind.
    const RoadPropsParams* light = Config.GetRandomTrafficLightParams();
    if (!light) return;
    for (const Directions side : AllSides) {
        if (road.HasApproach(side)) _trafficLightItems[side] = AddPropsItem(*light->Prefab, light->Transforms[side]);
    }
}

bool RoadPropsView::TryAddSign(const RoadMapObjectView& road) {
    if (road.Shape() != RoadTileShape::Straight || Random::Value() <= 0.5f) return false;
    for (const Directions side : AllSides) {
        const RoadMapObjectView* neighbour = road.Adjacent(side);
        // The caller has ruled out tiles that touch a crossroads, so the sign stands one tile
        // further off: with a crossroads at x = 0, tile 1 stays bare and tile 2 may get a sign,
        // placed for the side towards tile 1.
        if (!neighbour || neighbour->AdjacentCrossroadsCount() == 0) continue;
        if (const auto* sign = Config.GetRandomSignParams()) AddPropsItem(*sign->Prefab, sign->Transforms[side]);
        return true;
    }
    return false;
}

RoadPropsItem& RoadPropsView::AddPropsItem(const RoadPropsItem& prefab, const RoadPropsTransform& transform) {
    RoadPropsItem& item = GetNode().Instantiate(prefab);
    item.Set(transform);
    _items.emplace_back(item);
    return item;
}

void RoadPropsView::Clear() {
    // These refer to items that are about to be destroyed, so they are emptied along with the
    // list.
    _trafficLightItems = {};
    for (const Ref<RoadPropsItem>& item : std::exchange(_items, {})) item->GetNode().Destroy();
}

void RoadPropsView::SetMaterial(const MaterialRef& material) {
    for (const Ref<RoadPropsItem>& item : _items) item->SetMaterial(material);
}

void RoadPropsView::SortObject(float depth, float cameraDegrees) {
    for (const Ref<RoadPropsItem>& item : _items) item->SortObject(depth, cameraDegrees);
}

}  // namespace tarvello
