/*
 * Runs the vehicles and citizens of one sector. When the city has loaded, it builds a graph of
 * lanes and one of sidewalks from the sector's road grid, then follows the roads that are added
 * and removed. A road change clears the traffic at once; a frame later, unless build mode is on,
 * the graphs are refreshed, the traffic lights rebuilt and new units set out. Apart from that,
 * move signals send single units along a given path. Units are borrowed from pools, and
 * `ClearTraffic` hands all of them back.
 */
#include "roads/traffic/TrafficController.h"

#include "mapview/maps/CityMapView.h"
#include "model/city/CityLoadingSignals.h"
#include "model/city/IGameManager.h"
#include "model/construction/IConstructionController.h"
#include "model/services/ICityPopulation.h"
#include "platform/json/Fields.h"
#include "platform/render/Camera.h"
#include "roads/traffic/ITrafficManager.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(TrafficController);

// Shared by all controllers and by both kinds of unit, so that ids do not clash between sectors. A
// unit gets a new one each time it is taken from its pool.
int unitCreatedCount = 0;

// Compares just the units that are wandering and that `fits` accepts. On equal distance the
// earlier one stays, and with no candidate the result is null.
template <class Unit>
Unit* GetMostCloseUnit(const std::vector<Ref<Unit>>& units, Vec3 point, const auto& fits) {
    const auto distance = [point](const Unit& unit) { return glm::distance(unit.CurrentPosition(), point); };
    Unit* closest = nullptr;
    for (const Ref<Unit>& unit : units) {
        if (!unit->IsWandering() || !fits(*unit)) continue;
        if (!closest || distance(*unit) < distance(*closest)) closest = unit.Get();
    }
    return closest;
}

/// Sends the nearest of the units that fits, or else a new one.
template <class Unit>
void MoveUnit(const BaseMoveParametrs& move, const typename Unit::Graph& graph, const std::vector<Ref<Unit>>& units,
              const auto& fits, const auto& create) {
    std::vector<typename Unit::Stop> stops;
    // The whole path is resolved before a unit is chosen, so one unknown corner fails the order
    // without disturbing or creating anyone.
    for (const auto& [cell, corner, delay] : move.Path) {
        stops.push_back({graph.GetVerticesByMapPosition(cell, corner), delay});
        if (stops.back().At) continue;
        Log::Error("Cannot find verticle in ({}, {}), dir {}", cell.x, cell.y, corner);
        return move.Callback(false, 0);
    }

    // The test for emptiness also guards `stops.front()` on the next line.
    const bool mayReuse = !move.CreateNewInFirstPathPoint && !stops.empty();
    Unit* idle = mayReuse ? GetMostCloseUnit(units, stops.front().At->WorldPosition, fits) : nullptr;
    Unit* unit = idle ? idle : create();
    if (!unit) return move.Callback(false, 0);
    // The second argument is true for a unit fresh from the pool and false for one that was
    // already on its way.
    unit->MoveByPath(std::move(stops), !idle);
    move.Callback(true, unit->Id());
}

}  // namespace

void TrafficController::Describe(Fields& fields) {
    fields("SectorType", _sectorType)("LocomotorPrefabs", _locomotors.Prefabs)("CitizenPrefabs", _citizens.Prefabs);
    fields("LocomotorSpawnIntervalRange", _locomotorSpawnIntervalRange);
    fields("LocomotorsPerRoadTile", _locomotorsPerRoadTile)("LocomotorsPerPeople", _locomotorsPerPeople);
    fields("CitizensWalkingPerRoadTile", _citizensWalkingPerRoadTile)("CitizensWalkingPercent",
                                                                      _citizensWalkingPercent);
}

void TrafficController::OnRegister() {
    // Pools come before the listeners, since a move signal may ask for a unit.
    _locomotors.CreatePools(*jBinder);
    _citizens.CreatePools(*jBinder);
    jSignalOnFinishLoadCityMapSequence->AddListener(this, &TrafficController::OnFinishLoadCityMapSequence);
    jSignalOnConstructControllerChangeState->AddListener(this, &TrafficController::OnConstractControllerChangeState);
    jMoveVehicleSignal->AddListener(this, &TrafficController::OnNeedMoveVehicle);
    jMoveCitizenSignal->AddListener(this, &TrafficController::OnNeedMoveCitizen);
}

void TrafficController::OnUpdate() {
    constexpr int SearchesPerFrame = 8;
    // Lanes and sidewalks each get a budget of 8 of their own, renewed every frame.
    _lanes.SearchesLeft = _sidewalks.SearchesLeft = SearchesPerFrame;
    // Without a main camera the view of the last frame stays in use.
    if (const Camera* camera = Camera::Main(GetNode().GetScene())) {
        _lanes.InView = _sidewalks.InView = GroundInView{*camera, GetNode().Position()};
    }
}

void TrafficController::OnFinishLoadCityMapSequence() {
    _mapView = jGameManager->GetMapView(_sectorType);
    RoadViewGrid* grid = _mapView ? _mapView->RoadGrid() : nullptr;
    if (!grid) return;
    // `OnUpdate` takes this node's position as the origin of the visible ground, so it has to
    // match the map's.
    GetNode().SetPosition(_mapView->GetNode().Position());

    // Drops the listeners of an earlier load, or a road change would be handled twice after
    // loading again.
    _followingGrid.Reset();
    grid->OnRoadViewAddedSignal.AddListener(_followingGrid, [this](RoadMapObjectView& road) {
        BeforeRoadChange();
        _lanes.Graph.AddRoadView(road);
        _sidewalks.Graph.AddRoadView(road);
    });
    grid->OnRoadViewRemovedSignal.AddListener(_followingGrid, [this](RoadMapObjectView& road) {
        BeforeRoadChange();
        _lanes.Graph.RemoveRoadView(road);
        _sidewalks.Graph.RemoveRoadView(road);
    });

    BeforeRoadChange();
    _lanes.Graph.Build(*grid, jTrafficManager->TrafficConfig.Lanes);
    _sidewalks.Graph.Build(*grid, jTrafficManager->TrafficConfig.Sidewalks);
}

void TrafficController::OnConstractControllerChangeState(bool isBuilding) {
    isBuilding ? ClearTraffic() : ResumeSoon();
}

// Traffic and lights go before the graphs change, because the lights hold vertices of both. The
// flag makes the next resume refresh the graphs and build the lights anew.
void TrafficController::BeforeRoadChange() {
    ClearTraffic();
    _trafficLights.clear();
    _hasRoadChanged = true;
    ResumeSoon();
}

// Not at once: build mode may begin again in the same call, as when a sketch is cancelled.
void TrafficController::ResumeSoon() {
    // One pending routine serves any number of changes: 20 tiles added in a single frame clear the
    // traffic 20 times but resume it once.
    if (!_resuming.IsActive()) _resuming = StartRoutine(ResumeNextFrame());
}

// In build mode, it is the end of that which brings the traffic back.
Routine TrafficController::ResumeNextFrame() {
    co_await NextFrame();
    // Leaving here keeps `_hasRoadChanged` set, so the resume after build mode still refreshes the
    // graphs.
    if (jConstractController->IsBuildModeEnabled()) co_return;
    // Graphs first, as the number of units depends on the tiles that can be reached.
    UpdateGraphs();
    GenerateTraffic();
}

void TrafficController::UpdateGraphs() {
    // Reads and clears the flag in one step. Build mode that ends without a road change therefore
    // skips the refresh and keeps the lights.
    if (!std::exchange(_hasRoadChanged, false)) return;
    _lanes.Graph.Refresh();
    _sidewalks.Graph.Refresh();
    UpdateTrafficLights();
}

void TrafficController::UpdateTrafficLights() {
    using enum Directions;
    for (const Ref<RoadMapObjectView>& road : _mapView->RoadGrid()->Roads()) {
        // A crossroads whose neighbouring crossroads reach this limit gets no lights. One of three
        // sides is skipped with 3 such neighbours, but gets lights with 2.
        const int limit = road->TileType() == RoadTileType::Intersection ? 4 : 3;
        if (!road->IsCrossroads() || road->AdjacentCrossroadsCount() >= limit) continue;

        std::vector<TrafficLights::Approach> approaches;
        // The sides are listed going round the tile, and the approaches keep that order.
        for (const Directions side : {LeftBottom, LeftTop, RightTop, RightBottom}) {
            if (!road->HasApproach(side)) continue;
            approaches.push_back({Lanes().GetVerticesByMapPosition(road->GridPosition(), side),
                                  Sidewalks().GetVerticesByMapPosition(road->GridPosition(), side)});
        }
        _trafficLights.emplace_back(std::move(approaches), jTrafficManager->TrafficConfig);
    }
}

void TrafficController::GenerateTraffic() {
    // The flag is set even when the graph is too small for traffic, so later calls do nothing
    // until `ClearTraffic` resets it. It also keeps a resume without a clear from doubling the
    // units.
    if (std::exchange(_isTrafficGenerated, true) || !Lanes().HasEnoughReachableVertices()) return;

    for (int count = RoundToInt(Random::Range(1.0f, EvaluateMaxLocomotorsOnRoad())); count > 0; --count) {
        Locomotor* vehicle = CreateRandomLocomotor();
        // A vehicle that finds no place goes straight back to its pool.
        if (vehicle && !vehicle->SetOnRandomPoint()) _locomotors.Free(*vehicle);
    }
    // Rounded up, so that a small sector still gets somebody: a maximum of 0.2 gives one citizen.
    for (int count = CeilToInt(EvaluateMax(_citizensWalkingPercent, _citizensWalkingPerRoadTile)); count > 0; --count) {
        if (CitizenView* citizen = GetRandomCitizenView()) citizen->SetRandomInCity();
    }
    // Bound to `_whileGenerated`, which `ClearTraffic` resets to end the spawning.
    tarvello::StartRoutine(_whileGenerated, SpawnLocomotors());
}

void TrafficController::ClearTraffic() {
    _whileGenerated.Reset();
    _locomotors.FreeAll();
    _citizens.FreeAll();
    _isTrafficGenerated = false;
}

// The smaller of two limits holds, one by population and one by reachable road. With 0.1 per
// person, 500 people, 0.5 per tile and 40 tiles, that is min(50, 20) = 20.
float TrafficController::EvaluateMax(float perPerson, float perRoadTile) const {
    const float people = jCityPopulation->GetTotalCityPopulation();
    const float roadTiles = Lanes().ReachableTileCount();
    return std::min(perPerson * people, perRoadTile * roadTiles);
}

Routine TrafficController::SpawnLocomotors() {
    for (;;) {
        co_await Seconds(Random::Range(_locomotorSpawnIntervalRange.x, _locomotorSpawnIntervalRange.y));
        // A full road just waits for another interval, so spawning goes on once vehicles have
        // left. The limit may be a fraction: at 20.5, a 21st vehicle is still let in.
        if (Locomotors().size() >= EvaluateMaxLocomotorsOnRoad()) continue;
        if (Locomotor* car = CreateRandomLocomotor(LocomotorType::Car)) car->SetOnRoadStart();
    }
}

// Without a type any prefab will do. Null means that the pools gave no vehicle, so callers have to
// check.
Locomotor* TrafficController::CreateRandomLocomotor(std::optional<LocomotorType> type) {
    const auto fits = [type](const Locomotor& prefab) { return !type || prefab.Type() == type; };
    Locomotor* vehicle = _locomotors.TakeRandom(GetNode(), fits);
    if (!vehicle) return nullptr;

    vehicle->Init(jTrafficManager->TrafficConfig, _lanes, unitCreatedCount++);
    vehicle->BusinessSector = _sectorType;
    // A vehicle that leaves the city returns to its pool, which makes room under the limit in
    // `SpawnLocomotors`.
    vehicle->SignalOnExitFromCity.AddListener(this, [this](Locomotor& leaver) { _locomotors.Free(leaver); });
    vehicle->SignalForPathMoving.AddListener(
        this, [this](int id, MovedByPathEventsType event) { jSignalOnMovedVehicle->Dispatch(_sectorType, id, event); });
    return vehicle;
}

CitizenView* TrafficController::GetRandomCitizenView() {
    CitizenView* citizen = _citizens.TakeRandom(GetNode());
    if (!citizen) return nullptr;

    // Citizens get the sidewalks where vehicles get the lanes, but draw their ids from the same
    // counter.
    citizen->Init(jTrafficManager->TrafficConfig, _sidewalks, unitCreatedCount++);
    citizen->SignalForPathMoving.AddListener(
        this, [this](int id, MovedByPathEventsType event) { jSignalOnMovedCitizen->Dispatch(_sectorType, id, event); });
    return citizen;
}

void TrafficController::OnNeedMoveVehicle(const LocomotiveMoveParametrs& move) {
    // An order for another sector is dropped without calling its callback; that is left to the
    // controller it names.
    if (move.SectorType != _sectorType) return;
    const auto fits = [&](const Locomotor& vehicle) { return vehicle.Type() == move.Type; };
    MoveUnit(move, Lanes(), Locomotors(), fits, [&] { return CreateRandomLocomotor(move.Type); });
}

void TrafficController::OnNeedMoveCitizen(const CitizenMoveParametrs& move) {
    if (move.SectorType != _sectorType) return;
    // Citizens have no types to match, so the nearest wandering one is taken.
    const auto anybody = [](const CitizenView&) { return true; };
    MoveUnit(move, Sidewalks(), Citizens(), anybody, [this] { return GetRandomCitizenView(); });
}

}  // namespace tarvello
