/*
 * Declares the map of one business sector, which adds a grid, server requests and signals to the
 * object list and indexes of MapContents. InitMap has to run before the grid can answer for the
 * loaded objects, and it fills the grid over time rather than at once. ClearMap removes the
 * objects themselves, whereas ClearMapView empties only the grid and allows another InitMap.
 */
#pragma once

#include "model/city/ICityMap.h"
#include "model/city/MapContents.h"
#include "model/services/AoeUtilities.h"
#include "platform/reactive/Routine.h"

namespace tarvello {

class IDebug;
class IGameCamera;
class IReloadOffer;
class IServerCommunicator;
class ISoundManager;
struct BuildingConstructionStartedSignal;
struct CreateRoadResponse;
struct FinishCityMapInitSignal;
struct LockedSectorAddedSignal;
struct MapObjectAddedSignal;
struct RoadConnections;
struct SignalOnDeleteRoads;
struct SignalOnFullClearMap;
struct SignalOnMountObjects;
struct StartCityMapInitializationSignal;

class MCityMap final : public ICityMap, public MapContents {
public:
    void Describe(Fields& fields) override;
    ICityGrid& CityGrid() const override { return *jCityGrid; }

    void InitMap(Callback<> completed) override;
    void MountObject(MapObjectPtr object, Vec2i cell) override;
    void MountRoads(MapObjectList roads) override;
    void DeleteRoad(std::vector<Id_IMapObject> roads, Callback<> completed) override;
    void MoveMapObject(Vec2i oldCell, Vec2i newCell, MapObjectPtr object) override;
    void UpgradeObject(Id_IMapObject mapId) override;
    void RemoveMapObject(MapObjectPtr object) override;
    void ClearMap() override;
    void ClearMapView() override;

    int GetMapObjectsCountByType(MapObjectintTypes kind) const override;
    Vector2F GetAverageBuildingsPosition() const override;

private:
    Routine Initialize(Callback<> completed);
    // The object needs its id, kind and type beforehand, since the indexes take their keys from
    // them.
    void Add(const MapObjectPtr& object, Vec2i cell);
    void OnRoadsCreated(const MapObjectList& roads, const CreateRoadResponse& response);
    // Shared by the answers to building and deleting roads; ids that the map doesn't know are
    // skipped.
    void ApplyRoadConnections(const RoadConnections& connections);
    Id_IBusinessSector SectorId() const { return GetBusinessSectorId(BusinessSector); }

    Inject<ICityGrid> jCityGrid{this};
    Inject<IDebug> jDebug{this};
    Inject<IGameCamera> jGameCamera{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<ISoundManager> jSoundManager{this};
    Inject<IReloadOffer> jReloadOffer{this};
    Inject<BuildingConstructionStartedSignal> jBuildingConstructionStarted{this};
    Inject<FinishCityMapInitSignal> jFinishCityMapInitSignal{this};
    Inject<LockedSectorAddedSignal> jLockedSectorAddedSignal{this};
    Inject<MapObjectAddedSignal> jMapObjectAddedSignal{this};
    Inject<SignalOnDeleteRoads> jSignalOnDeleteRoads{this};
    Inject<SignalOnFullClearMap> jSignalOnFullClearMap{this};
    Inject<SignalOnMountObjects> jSignalOnMountObjects{this};
    Inject<StartCityMapInitializationSignal> jStartCityMapInitializationSignal{this};

    // Both zone lists are touched by Describe alone, as happiness_zones and electricity_zones.
    std::vector<AoeBuildingZone> _aoeBuildingZones;
    std::vector<AoeBuildingZone> _electricBuildingZones;
    // Holds the running Initialize. Both clearing methods reset it first, so that a pass waiting
    // between batches doesn't go on over a map that is being emptied.
    Scope _initializing;
    // Raised by the first InitMap and lowered by ClearMapView.
    bool _isStartInit = false;
};

}  // namespace tarvello
