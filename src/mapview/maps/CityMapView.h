#pragma once

#include <unordered_map>

#include "core/values/ModelIds.h"
#include "core/values/Vector2F.h"
#include "model/sectors/CitySector.h"
#include "platform/context/View.h"
#include "platform/object/Callback.h"
#include "platform/object/Ref.h"

namespace tarvello {

class ICityMap;
class IConstructionController;
class IDebug;
class IGameManager;
class IMapObjectsGenerator;
class LockedSubMapView;
class LockedSubSectorBorderGenerator;
class MapObjectView;
class RoadMapObjectView;
class RoadViewGrid;
struct ICityMapSettings;
struct SignalOnMapObjectChangedSelect;
struct SignalOnMapObjectViewMoved;
struct SignalOnMapObjectViewTap;
struct SignalRoadMapReselect;
struct SignalTutorialRoadCreate;
struct SignalTutorialRoadRemove;
struct UpdateWorldSpaceDepth;

/// Shows one sector: a view for each of its objects, and its locked land. Its node stands at the corner of cell (0, 0).
class CityMapView final : public View {
public:
    void Describe(Fields& fields) override;

    BusinessSectorsTypes BusinessSector() const { return _businessSector; }
    ICityMap* CityMapModel() const;
    int MapWidth() const { return _mapSize.x; }
    int MapHeight() const { return _mapSize.y; }

    // Loading: between these two, nothing is sorted and no road takes its shape.
    void Initialize(int height, int width);
    void FinishInitialization();
    void ClearMap();

    /// `completed` runs once the object has its view, and not at all when it gets none.
    void SetMapObject(Vec2i cell, const MapObjectPtr& object, const Callback<>& completed);
    void RemoveMapObject(Id_IMapObject mapId);
    void MoveMapObject(Vec2i cell, const MapObjectPtr& object);
    void UpgradeMapObject(const MapObjectPtr& object);

    /// In the order in which they were added.
    const std::vector<Ref<MapObjectView>>& Objects() const { return _mapObjects; }
    MapObjectView* GetMapObjectById(Id_IMapObject mapId) const;
    MapObjectView* GetMapObjectViewByType(MapObjectintTypes kind) const;

    void SortDepthObjects();
    float CurrentMaxDepth() const { return _currentMaxDepth; }

    /// Cuts toward zero, so a point up to one cell before the map's edge is still in cell 0.
    Vec2i ConvertToGridPos(Vec3 worldPoint) const;
    Vector2F ConvertToGridPosOnMap(Vec3 worldPoint) const { return ConvertToGridPos(worldPoint); }
    bool Contains(Vec3 worldPoint) const;

    /// Where the camera goes to show this sector, as the world's x and z.
    Vector2F GetAverageBuildingsPosition() const;

    /// Null before `Initialize`.
    RoadViewGrid* RoadGrid() const { return _roadGrid.get(); }
    RoadMapObjectView* GetRoadElement(Vector2F cell) const;
    void DeselectRoads();

    LockedSubMapView& LockedLand() const { return *_lockedSubMapView; }
    void AddLockedSector(CityLockedSectorPtr sector);
    void UnlockSector(CityLockedSectorPtr sector);

private:
    void PostConstruct() override;
    bool Shows(const MapObjectView& view) const;
    void AddMapObjectView(MapObjectView& view, const MapObjectPtr& object, Vec2i cell);
    void RemoveMapObjectView(MapObjectView& view);
    void SetObjectPosition(MapObjectView& view, Vec2i cell);
    void RedrawSubSectorsBorders();
    void OnTouchMapObjectView(MapObjectView& view);
    void SelectRoad(RoadMapObjectView& road);
    void CancelRoadSelection(MapObjectView& sender, bool isSelected);

    Inject<IMapObjectsGenerator> jMapObjectsGenerator{this};
    Inject<IGameManager> jGameManager{this};
    Inject<ICityMapSettings> jCityMapSettings{this};
    Inject<IConstructionController> jConstructionController{this};
    Inject<SignalOnMapObjectViewTap> jSignalOnMapObjectViewTap{this};
    Inject<SignalOnMapObjectChangedSelect> jSignalOnMapObjectChangedSelect{this};
    Inject<SignalRoadMapReselect> jSignalRoadMapReselect{this};
    Inject<SignalTutorialRoadCreate> jSignalRoadCreate{this};
    Inject<SignalTutorialRoadRemove> jSignalRoadRemove{this};
    Inject<UpdateWorldSpaceDepth> jUpdateWorldSpaceDepth{this};
    Inject<SignalOnMapObjectViewMoved> jOnMapObjectMovedSignal{this};
    Inject<IDebug> jDebug{this};

    BusinessSectorsTypes _businessSector = BusinessSectorsTypes::Unsupported;
    Ref<Node> _sectorOrigin;
    Ref<LockedSubMapView> _lockedSubMapView;
    Ref<LockedSubSectorBorderGenerator> _subSectorBorderGenerator;

    Vec2i _mapSize{};
    std::vector<Ref<MapObjectView>> _mapObjects;
    std::unordered_map<Id_IMapObject, Ref<MapObjectView>> _mapObjectsById;
    std::shared_ptr<RoadViewGrid> _roadGrid;
    float _currentMaxDepth = 0;
    bool _isSortEnabled = false;
};

}  // namespace tarvello
