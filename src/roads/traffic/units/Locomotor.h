#pragma once

#include "roads/traffic/graphs/RoadsGraph.h"
#include "roads/traffic/units/GraphMovePersonBase.h"

namespace tarvello {

class Animator;
class VehicleSprite;

/// A vehicle. It holds the corner that it drives towards, so that others queue behind it; it obeys the lights; and
/// after a few trips it leaves the city. Its clips "EnterSECTOR" and "ExitSECTOR" take it in and out.
class Locomotor : public GraphMovePersonBase<RoadsGraph> {
public:
    void Describe(Fields& fields) override;
    void Init(const TrafficConfig& config, TrafficLayer<RoadsGraph>& layer, int id) override;
    void OnPush() override;

    LocomotorType Type() const { return _type; }

    /// False when it finds no free corner.
    bool SetOnRandomPoint();
    void SetOnRoadStart();

    BusinessSectorsTypes BusinessSector = BusinessSectorsTypes::Town;
    Signal<Locomotor&> SignalOnExitFromCity;

protected:
    void OnOccupiedVertexChanging(Vertex* previous, Vertex* next) override;

private:
    Node& Picture() const override;
    bool CanMoveToVertex(const Vertex& next) const override;
    void UpdateSprite(const Vertex& next) override;
    void DefaultInTargetLogicUpdate() override;
    void UpdateSpeed() override;
    void SetNextVertex(Vertex* next) override;

    bool SuitableForStay(const Vertex& corner) const { return !corner.IsOccupied() || corner.IsOccupiedBy(Id()); }
    DirectionVectorType GetDirectionWithTurning(const Vertex& next) const;
    void PlaySectorClip(std::string_view kind, Callback<const std::string&> ended);
    void StartFrom(Vertex& corner);

    LocomotorType _type = LocomotorType::Car;
    Ref<VehicleSprite> _body;
    Ref<Animator> _animator;

    const Edge* _previousEdge = nullptr;
    double _turnedToNextAt = 0;
    int _routsLeftBeforeExit = 0;
    bool _isGoingToExitFromCity = false;
};

/// A long vehicle, which also holds the corner that it has left.
class BigLocomotor final : public Locomotor {
    void OnOccupiedVertexChanging(Vertex* previous, Vertex* next) override;

    Vertex* _backNode = nullptr;
};

}  // namespace tarvello
