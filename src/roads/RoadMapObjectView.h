#pragma once

#include <functional>

#include "mapview/MapObjectView.h"
#include "roads/IRoad.h"
#include "roads/tiles/RoadTileTypes.h"

namespace tarvello {

class IWorldSpaceCanvas;
class RoadTileView;
struct SignalOnMapObjectViewTap;
struct TileOfRoadEditedSignal;

/// One tile of road, lying flat on its cell. Its grid tells it its neighbours, from which it takes its type and look.
class RoadMapObjectView final : public MapObjectView {
public:
    using Neighbours = BySide<Ref<RoadMapObjectView>>;

    void Describe(Fields& fields) override;
    void InitializeView(MapObjectPtr model) override;
    void SortObject() override;
    bool IsMovable() const override { return false; }
    void OnMapObjectViewTap() override {}

    RoadLevelType Level() const { return static_cast<RoadLevelType>(MapObjectModel()->Level); }
    RoadTileType TileType() const { return _roadTileType; }
    RoadTileShape Shape() const { return ToShape(_roadTileType); }
    bool IsCrossroads() const { return Shape() == RoadTileShape::Crossroads; }
    RoadMarkingsType MarkingsType() const { return _roadMarkingsType; }

    RoadMapObjectView* Adjacent(Directions side) const { return _adjacent[side].Get(); }
    int AdjacentCrossroadsCount() const;

    /// Whether ordinary road, not a crossroads, joins it on that side.
    bool HasApproach(Directions side) const { return Adjacent(side) && !Adjacent(side)->IsCrossroads(); }

    /// Goes from here through the neighbours, depth first, wherever `enter` accepts a tile. It is given the tile and
    /// the one that it is reached from, and must not accept a tile twice.
    void Spread(const std::function<bool(RoadMapObjectView& road, const RoadMapObjectView& from)>& enter);

    // The look is rebuilt in two rounds, since a tile's markings follow its neighbours': all forget, then all choose.
    void UpdateRoadTileType(const Neighbours& neighbours);
    void ResetView();
    void UpdateRoadView(bool isUnderConstruction);
    bool IsViewUpdated() const { return _isViewUpdated; }

    RoadTileState TileState() const { return _roadTileState; }
    void SetTileState(RoadTileState state);

    /// Plants one of the sketch's two flags on it.
    void ShowRoadEnd(bool isHead);
    void ShowRoadDust();

    /// Selects for removal the straight run through this tile with its dead ends, and gives those tiles.
    std::vector<RoadMapObjectView*> SelectRoadSegment();
    void Deselect();

private:
    ComponentNames GetComponentsNames() const override { return {"SelectComponent", "VFXComponent"}; }
    void PostConstruct() override;
    void AddListeners() override;
    void OnSelectChanged(bool) override {}

    RoadTileType GetRoadTileType() const;
    bool IsRemovable() const;
    bool RunGoesOnTo(const RoadMapObjectView& neighbour) const;
    void ShowTap();

    Inject<IWorldSpaceCanvas> jWorldSpaceCanvas{this};
    Inject<SignalOnMapObjectViewTap> jSignalOnMapObjectViewTap{this};
    Inject<TileOfRoadEditedSignal> jTileOfRoadEdited{this};

    Ref<RoadTileView> _roadTileView;
    MaterialRef _normalMaterial;
    MaterialRef _newMaterial;
    MaterialRef _deleteMaterial;

    Neighbours _adjacent;
    RoadTileType _roadTileType{};
    RoadMarkingsType _roadMarkingsType{};
    RoadTileState _roadTileState{};
    bool _isViewUpdated = false;
};

}  // namespace tarvello
