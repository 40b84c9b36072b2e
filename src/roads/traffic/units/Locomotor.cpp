/*
 * Drives a vehicle over the road graph by filling in the hooks that the base class's step calls. A
 * driving step picks a sprite, asks whether the next corner may be entered, then sets the speed
 * and moves. Corners are claimed under the unit's id, and vehicles queue by those claims. Clips
 * run off the graph, and their end callback puts the vehicle on a corner or reports that it has
 * left.
 */
#include "roads/traffic/units/Locomotor.h"

#include "platform/animation/Animator.h"
#include "platform/json/Fields.h"
#include "roads/traffic/units/UnitSprites.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(Locomotor, BigLocomotor);

constexpr float SpeedCoeffForSmooth = 0.01f;

/// Longer than a crossroads holds anybody. Four vehicles can each wait for the corner of the next.
constexpr double Patience = 40;

}  // namespace

void Locomotor::Describe(Fields& fields) {
    fields("Type", _type)("BaseSpeed", _baseSpeed)("Body", _body)("Animator", _animator);
}

void Locomotor::Init(const TrafficConfig& config, TrafficLayer<RoadsGraph>& layer, int id) {
    // This hides the picture through `Picture` and copies `_baseSpeed`, so the described fields
    // have to be filled in by now.
    GraphMovePersonBase::Init(config, layer, id);
    GetNode().SetLocalScale(config.LocomotorScaleFactor);
    _routsLeftBeforeExit = config.GetRandomRoutsAmount();
    _isGoingToExitFromCity = false;
    _previousEdge = nullptr;
}

Node& Locomotor::Picture() const {
    return _body->GetNode();
}

void Locomotor::OnPush() {
    SignalOnExitFromCity.RemoveAllListeners();
    GraphMovePersonBase::OnPush();
}

bool Locomotor::SetOnRandomPoint() {
    constexpr int Tries = 8;
    // Draws may repeat a corner, so eight misses do not prove the roads full.
    for (int tried = 0; tried < Tries; ++tried) {
        Vertex& corner = GetRandomReachableVertex();
        if (!SuitableForStay(corner)) continue;
        StartFrom(corner);
        return true;
    }
    return false;
}

void Locomotor::SetOnRoadStart() {
    PlaySectorClip("Enter", {Lease(), [this] { StartFrom(*GetGraph().CityEnterVertex()); }});
}

void Locomotor::StartFrom(Vertex& corner) {
    SetCurrentVertex(&corner, true);
    SetDestination(GetGraph().CityExitVertex());
}

void Locomotor::PlaySectorClip(std::string_view kind, Callback<const std::string&> ended) {
    // Off the graph it holds no corner, does not drive, and counts as seen, so the clip stays
    // visible.
    SetCurrentVertex(nullptr);
    _body->SetSide(DirectionVectorType::Zero);
    // When no clip plays, `ended` runs at once, so the vehicle still enters or leaves.
    if (!_animator->Play(fmt::format("{}{}", kind, BusinessSector))) return ended({});
    _animator->OnEnd.AddOnce(std::move(ended));
}

void Locomotor::DefaultInTargetLogicUpdate() {
    if (_isGoingToExitFromCity) {
        return PlaySectorClip("Exit", {Lease(), [this] { SignalOnExitFromCity.Dispatch(*this); }});
    }
    // With 2 left, two arrivals choose random corners, the third heads for the exit and the fourth
    // plays the clip.
    _isGoingToExitFromCity = _routsLeftBeforeExit-- <= 0;
    SetDestination(_isGoingToExitFromCity ? GetGraph().CityExitVertex() : &GetRandomReachableVertex());
}

bool Locomotor::CanMoveToVertex(const Vertex& next) const {
    if (!SuitableForStay(next) && Time::Now() < _turnedToNextAt + Patience) return false;

    // A red light holds only the one that still stands before it.
    return !next.IsBlocked || _currentEdge->IsCrossroad || CurrentPosition() != _currentVertex->WorldPosition;
}

void Locomotor::UpdateSpeed() {
    const Vertex* ahead = GetPathVertex(2);
    if (!_config->StopVehicleGradually || (!ahead && !IsMovingByPath())) return;

    // At base speed 2, a level of 5 adds 0.1 a call.
    const int level = !ahead || SuitableForStay(*ahead) ? _config->SmoothRunningLevel : _config->SmoothStoppingLevel;
    const float step = SpeedCoeffForSmooth * _baseSpeed;
    _currentSpeed = Clamp(_currentSpeed + step * level, step * _config->MinSpeedLevel, _baseSpeed);
}

void Locomotor::SetNextVertex(Vertex* next) {
    // On arrival this frees the corner just reached; `OnOccupiedVertexChanging` claims it again
    // straight after.
    if (_nextVertex) _nextVertex->MakeFree(Id());
    if (next) {
        // The base is about to overwrite `_currentEdge`, and the turn sprite needs the edge driven
        // before it.
        _previousEdge = _currentEdge;
        _turnedToNextAt = Time::Now();
    }
    GraphMovePersonBase::SetNextVertex(next);
}

void Locomotor::OnOccupiedVertexChanging(Vertex* previous, Vertex* next) {
    if (previous) previous->MakeFree(Id());
    if (next) next->MakeOccupation(Id());
}

void Locomotor::UpdateSprite(const Vertex& next) {
    _body->SetSide(GetDirectionWithTurning(next));
}

DirectionVectorType Locomotor::GetDirectionWithTurning(const Vertex& next) const {
    const DirectionVectorType heading = GetDirection(_currentVertex->WorldPosition, next.WorldPosition);
    if (!_currentEdge) return heading;

    // On edges 2 long with a share of 0.25, `RightToUp` shows for 0.5 before the corner and 0.5
    // after it.
    const float turningDistance = _currentEdge->Length * _config->TurningDistance;
    if (_previousEdge && GetDistanceToVertex(*_currentVertex) <= turningDistance) {
        const auto before = GetDirection(_previousEdge->Start->WorldPosition, _previousEdge->End->WorldPosition);
        if (before != heading) return AddDirection(before, heading);
    }
    if (const Vertex* ahead = GetPathVertex(2); ahead && GetDistanceToVertex(next) <= turningDistance) {
        const auto after = GetDirection(next.WorldPosition, ahead->WorldPosition);
        if (after != heading) return AddDirection(heading, after);
    }
    return heading;
}

void BigLocomotor::OnOccupiedVertexChanging(Vertex* previous, Vertex* next) {
    if (_backNode) _backNode->MakeFree(Id());
    // This frees `previous`, so the claim on it has to come after. Setting out from B to C lets go
    // of A and keeps B.
    Locomotor::OnOccupiedVertexChanging(previous, next);
    _backNode = next ? previous : nullptr;
    if (_backNode) _backNode->MakeOccupation(Id());
}

}  // namespace tarvello
