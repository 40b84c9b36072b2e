/*
 * Ties one sector's two graphs to the units that move on them: a lane layer for vehicles and a
 * sidewalk layer for citizens, each with its own path finders and its own pools. The lights join
 * the two, since one approach blocks a corner in both graphs. Graph corners are passed about as
 * raw pointers into tiles that a rebuild destroys, so their holders have to let go first. Outside
 * callers only read the graphs and the current units.
 */
#pragma once

#include <list>

#include "core/framework/Views.h"
#include "roads/traffic/TrafficLights.h"
#include "roads/traffic/units/CitizenView.h"
#include "roads/traffic/units/Locomotor.h"
#include "roads/traffic/units/UnitPools.h"

namespace tarvello {

class CityMapView;
class ICityPopulation;
class IConstructionController;
class IGameManager;
class ITrafficManager;
struct SignalOnConstructControllerChangeState;
struct SignalOnFinishLoadCityMapSequence;

/// The traffic of one sector: as many vehicles and citizens as its roads and the population warrant, and none while
/// the player builds. Units and lights point into the graphs, so they are all put away before a graph changes.
class TrafficController final : public AViewMediator {
public:
    void Describe(Fields& fields) override;

    // Worked out from `_sectorType` at each call, so no second field has to be kept in step.
    // `TrafficManager` matches controllers by it.
    Id_IBusinessSector BusinessSectorId() const { return GetBusinessSectorId(_sectorType); }
    const RoadsGraph& Lanes() const { return _lanes.Graph; }
    const SidewalkGraph& Sidewalks() const { return _sidewalks.Graph; }
    const std::vector<Ref<Locomotor>>& Locomotors() const { return _locomotors.Current(); }
    const std::vector<Ref<CitizenView>>& Citizens() const { return _citizens.Current(); }

private:
    void OnRegister() override;
    void OnUpdate() override;
    void OnFinishLoadCityMapSequence();
    void OnConstractControllerChangeState(bool isBuilding);
    void BeforeRoadChange();
    void ResumeSoon();
    Routine ResumeNextFrame();
    void UpdateGraphs();
    void UpdateTrafficLights();

    void GenerateTraffic();
    void ClearTraffic();
    float EvaluateMax(float perPerson, float perRoadTile) const;
    float EvaluateMaxLocomotorsOnRoad() const { return EvaluateMax(_locomotorsPerPeople, _locomotorsPerRoadTile); }
    Routine SpawnLocomotors();
    // An empty type is not the same as `Car`, the first value of the enum, so a caller without a
    // preference needs the optional.
    Locomotor* CreateRandomLocomotor(std::optional<LocomotorType> type = {});
    CitizenView* GetRandomCitizenView();

    void OnNeedMoveVehicle(const LocomotiveMoveParametrs& move);
    void OnNeedMoveCitizen(const CitizenMoveParametrs& move);

    Inject<Injector> jBinder{this};
    Inject<IGameManager> jGameManager{this};
    Inject<IConstructionController> jConstractController{this};
    Inject<ICityPopulation> jCityPopulation{this};
    Inject<ITrafficManager> jTrafficManager{this};
    Inject<SignalOnFinishLoadCityMapSequence> jSignalOnFinishLoadCityMapSequence{this};
    Inject<SignalOnConstructControllerChangeState> jSignalOnConstructControllerChangeState{this};
    Inject<MoveVehicleSignal> jMoveVehicleSignal{this};
    Inject<MoveCitizenSignal> jMoveCitizenSignal{this};
    Inject<SignalOnMovedVehicle> jSignalOnMovedVehicle{this};
    Inject<SignalOnMovedCitizen> jSignalOnMovedCitizen{this};

    BusinessSectorsTypes _sectorType = BusinessSectorsTypes::Town;
    Vec2 _locomotorSpawnIntervalRange{2, 60};
    float _locomotorsPerRoadTile = 0.1f;
    float _locomotorsPerPeople = 0.2f;
    float _citizensWalkingPerRoadTile = 0.2f;
    float _citizensWalkingPercent = 0.1f;

    Ref<CityMapView> _mapView;
    TrafficLayer<RoadsGraph> _lanes;
    TrafficLayer<SidewalkGraph> _sidewalks;
    // A list, because lights can be neither copied nor moved: their routine runs on `this`. They
    // stand after both layers, so they are destroyed first, and their destructor can still write
    // to the corners.
    std::list<TrafficLights> _trafficLights;
    UnitPools<Locomotor> _locomotors;
    UnitPools<CitizenView> _citizens;

    // Declared below the pools and layers, so these are destroyed before the units and graphs are.
    Scope _followingGrid;
    Scope _whileGenerated;
    Subscription _resuming;
    bool _hasRoadChanged = false;
    bool _isTrafficGenerated = false;
};

}  // namespace tarvello
