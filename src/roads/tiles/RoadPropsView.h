#pragma once

#include "roads/tiles/RoadPropsItem.h"
#include "roads/tiles/RoadTileTypes.h"

namespace tarvello {

class RoadMapObjectView;

/// A prop that stands at one side of its tile.
struct RoadPropsParams {
    void Describe(Fields& fields);

    Ref<RoadPropsItem> Prefab;
    BySide<RoadPropsTransform> Transforms;
};

struct RoadLampParams {
    void Describe(Fields& fields);

    Ref<RoadPropsItem> Prefab;
    RoadPropsTransform Transform;
    std::vector<RoadTileType> TileTypes;
    std::vector<RoadMarkingsType> MarkingsTypes;
};

/// The props to choose from. A choice among none gives null.
struct RoadPropsConfig {
    void Describe(Fields& fields);

    const RoadPropsParams* GetRandomTrafficLightParams() const;
    const RoadPropsParams* GetRandomSignParams() const;
    const RoadLampParams* GetLampParams(RoadTileType type, RoadMarkingsType markings) const;

    std::vector<RoadPropsParams> TrafficLights;
    std::vector<RoadPropsParams> Signs;
    std::vector<RoadLampParams> Lamps;
};

/// Furnishes a tile: lights on a crossroads, now and then a sign before one, lamps elsewhere. No tile has one.
class RoadPropsView final : public Component {
public:
    void Describe(Fields& fields) override;

    void UpdateRoadProps(const RoadMapObjectView& road);
    void Clear();

    bool IsShown() const { return !_items.empty(); }
    RoadPropsItem* GetTrafficLightItem(Directions side) const { return _trafficLightItems[side].Get(); }
    void SetMaterial(const MaterialRef& material);
    void SortObject(float depth, float cameraDegrees);

    RoadPropsConfig Config;

private:
    void AddTrafficLights(const RoadMapObjectView& road);
    bool TryAddSign(const RoadMapObjectView& road);
    RoadPropsItem& AddPropsItem(const RoadPropsItem& prefab, const RoadPropsTransform& transform);

    std::vector<Ref<RoadPropsItem>> _items;
    BySide<Ref<RoadPropsItem>> _trafficLightItems;
};

}  // namespace tarvello
