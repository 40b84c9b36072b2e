/*
 * Runs one sector's map: it puts objects on the grid, into the object list and into the inherited
 * indexes, and keeps these in step as objects are mounted, moved or removed. InitMap starts a
 * paced routine that goes through the objects already in the list, while later additions go
 * through Add. Most changes show locally first and are then sent out, and the answer only commits
 * or adjusts what is already on the map.
 */
#include "model/city/MCityMap.h"

#include "client/camera/IGameCamera.h"
#include "client/sound/ISoundManager.h"
#include "core/game/IReloadOffer.h"
#include "core/logging/IDebug.h"
#include "core/values/VectorExtensions.h"
#include "model/buildings/BuildingAnswers.h"
#include "model/buildings/IBuildingService.h"
#include "model/city/CitySignals.h"
#include "model/objects/MapObjectSignals.h"
#include "model/sectors/SectorSignals.h"
#include "net/IServerCommunicator.h"
#include "platform/json/Fields.h"

namespace tarvello {
namespace {

constexpr float BatchPause = 0.05f;

}  // namespace

void MCityMap::Describe(Fields& fields) {
    MapContents::Describe(fields);
    fields("map_size", MapSize)("happiness_zones", _aoeBuildingZones)("electricity_zones", _electricBuildingZones);
}

void MCityMap::InitMap(Callback<> completed) {
    // The exchange raises the flag and yields its old value, so a repeated call starts nothing and
    // runs its callback at once, even while the first pass is still pausing.
    if (std::exchange(_isStartInit, true)) return completed();
    jCityGrid->CreateGrid(MapSize.Width, MapSize.Height);
    jStartCityMapInitializationSignal->Dispatch(*this);
    StartRoutine(_initializing, jReloadOffer->ShowIfFailed(Initialize(std::move(completed))));
}

// It pauses at every second object, since each one's view is made on the spot. The lists may change meanwhile.
Routine MCityMap::Initialize(Callback<> completed) {
    ClearIndexes();
    int steps = 0;
    // The loop walks a copy, because an object mounted during a pause is pushed to _mapObjects,
    // which could invalidate iterators into it. Such an object is indexed by Add, so it needs no
    // turn here.
    const MapObjectList objects = _mapObjects;
    for (const MapObjectPtr& object : objects) {
        if (++steps % 2 == 0) co_await Seconds(BatchPause);
        const Vec2i cell = ToVector2Int(object->MapPosition);
        InitObject(*object, SectorId());
        AddToIndexes(object);
        jCityGrid->SetMapObject(cell, object);
        jMapObjectAddedSignal->Dispatch(cell, object, {});
    }
    // A separate pass, so that the whole copy has been indexed and set on the grid before the
    // first object gets its post-init call.
    for (const MapObjectPtr& object : objects) object->OnPostInitObject();

    const std::vector<CityLockedSectorPtr> lockedLand = SubLockedMap.LockedSectors;
    for (const CityLockedSectorPtr& land : lockedLand) {
        jLockedSectorAddedSignal->Dispatch(land);
        // The count carries on from the objects: after five of them, the first piece of land makes
        // six and is followed by a pause.
        if (++steps % 2 == 0) co_await Seconds(BatchPause);
    }
    jFinishCityMapInitSignal->Dispatch(*this);
    completed();
}

void MCityMap::Add(const MapObjectPtr& object, Vec2i cell) {
    jCityGrid->SetMapObject(cell, object);
    _mapObjects.push_back(object);
    AddToIndexes(object);
}

// The object is on the grid, in the indexes and given its balance and sector before the service
// and the signal's listeners get it, so they can already find it on the map.
void MCityMap::MountObject(MapObjectPtr object, Vec2i cell) {
    Add(object, cell);
    InitObject(*object, SectorId());
    jBuildingService->ConstructMapObject(object);
    jBuildingConstructionStarted->Dispatch(object);
}

void MCityMap::MountRoads(MapObjectList roads) {
    // Roads over an occupied cell are dropped before anything is added: a drawn line of five that
    // crosses one existing object mounts four.
    std::erase_if(roads, [this](const MapObjectPtr& road) { return GetMapObject(road->MapPosition) != nullptr; });
    // The request below reads the front of the list, so an empty batch has to end here, without
    // sound or signal.
    if (roads.empty()) return;

    for (const MapObjectPtr& road : roads) Add(road, ToVector2Int(road->MapPosition));
    jSoundManager->Play(SfxSoundTypes::DrawRoad);
    // The roads are captured by copy, since the answer may arrive after this call has ended and is
    // matched to them by index.
    const auto answered = [this, roads](const CreateRoadResponse& response) { OnRoadsCreated(roads, response); };
    jBuildingService->ConstructRoad(roads.front()->SectorId, roads.front()->ObjectTypeID, roads, {this, answered});
    jSignalOnMountObjects->Dispatch(roads);
}

// Pairs the answers with the roads by position and stops at the shorter list: four roads and three
// answers commit the first three.
void MCityMap::OnRoadsCreated(const MapObjectList& roads, const CreateRoadResponse& response) {
    for (size_t index = 0; index < std::min(roads.size(), response.Roads.size()); ++index) {
        roads[index]->CommitBuilding(response.Roads[index]);
    }
    for (const Id_IMapObject mapId : response.Buildings.ExitToMainRoadBuildings) {
        // This pass only reports the ids that the map lacks; ApplyRoadConnections passes over them
        // silently.
        if (FindMapObject(mapId)) continue;
        jDebug->LogWarning(
            fmt::format("MapObject with id [{}] not found in map objects list for sector [{}]", mapId, BusinessSector));
    }
    ApplyRoadConnections(response.Buildings);
}

// Takes no road off the grid or the lists itself. Once answered, it updates the connections, then
// calls back, and signals the ids last.
void MCityMap::DeleteRoad(std::vector<Id_IMapObject> roads, Callback<> completed) {
    jSoundManager->Play(SfxSoundTypes::DelRoad);
    const auto answered = [this, roads, completed](const DeleteRoadResponse& response) {
        ApplyRoadConnections(response);
        completed();
        jSignalOnDeleteRoads->Dispatch(roads);
    };
    jServerCommunicator->DeleteRoad(roads, {this, answered});
}

void MCityMap::ApplyRoadConnections(const RoadConnections& connections) {
    const auto mark = [this](const std::vector<Id_IMapObject>& mapIds, bool connected) {
        for (const Id_IMapObject mapId : mapIds) {
            if (const MapObjectPtr object = FindMapObject(mapId)) object->SetConnectedToGeneralRoad(connected);
        }
    };
    mark(connections.ExitToMainRoadBuildings, true);
    // Applied second, so an id that stood in both lists would end up disconnected.
    mark(connections.NotExitToMainRoadBuildings, false);
}

void MCityMap::MoveMapObject(Vec2i oldCell, Vec2i newCell, MapObjectPtr object) {
    jCityGrid->MoveMapObject(oldCell, newCell, object);
    if (const auto movable = object->As<IMovableObject>()) movable->MoveMapObject(oldCell, newCell);
    const auto answered = [object](const MoveMapObjectResponce* response) {
        // A null answer skips the verification, and the move already made on the grid stays as it
        // is.
        if (response) object->MoveMapObjectVerificated(*response);
    };
    jServerCommunicator->MoveMapObject(LazyMapId(*object), object->MapPosition, {this, answered});
}

void MCityMap::UpgradeObject(Id_IMapObject mapId) {
    if (const MapObjectPtr object = FindMapObject(mapId)) Upgrade(object, SectorId());
}

// The pointer is taken by value, so erasing it from the lists cannot pull it away from the calls
// that follow. The object itself is told last, when the map no longer holds it.
void MCityMap::RemoveMapObject(MapObjectPtr object) {
    if (!object) return;
    RemoveFromIndexes(object);
    std::erase(_mapObjects, object);
    jCityGrid->RemoveMapObject(ToVector2Int(object->MapPosition), object);
    object->RemoveMapObject();
}

void MCityMap::ClearMap() {
    _initializing.Reset();
    RemoveAllObjects();
}

// The objects stay in the list, and the lowered flag lets InitMap lay them out again on a new
// grid. Listeners get the signal while the grid is still filled.
void MCityMap::ClearMapView() {
    _initializing.Reset();
    jSignalOnFullClearMap->Dispatch(*this);
    jCityGrid->ClearGrid();
    _isStartInit = false;
}

int MCityMap::GetMapObjectsCountByType(MapObjectintTypes kind) const {
    const MapObjectList* objects = FindAllMapObjects(kind);
    return objects ? static_cast<int>(objects->size()) : 0;
}

// Roads don't count: buildings at (2, 4) and (6, 8) give (4, 6), however many roads there are.
// With no buildings the untouched sum is returned, which avoids a division by zero.
Vector2F MCityMap::GetAverageBuildingsPosition() const {
    Vector2F sum;
    float count = 0;
    for (const MapObjectPtr& object : _mapObjects) {
        if (object->MapObjectType() == MapObjectintTypes::Road) continue;
        sum = sum + jGameCamera->GetMapObjectPosition(*object);
        ++count;
    }
    return count > 0 ? sum / count : sum;
}

}  // namespace tarvello
