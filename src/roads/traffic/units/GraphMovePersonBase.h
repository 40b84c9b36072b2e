#pragma once

#include "core/pools/GameObjectPullable.h"
#include "platform/log/Log.h"
#include "platform/reactive/Time.h"
#include "platform/values/Numbers.h"
#include "roads/traffic/TrafficSignals.h"
#include "roads/traffic/graphs/PathFinders.h"
#include "roads/traffic/units/DirectionVectorType.h"

namespace tarvello {

/// Moves a unit from corner to corner of a graph, wandering or along a script. It must go back to its pool before the
/// graph changes.
template <class TGraph>
class GraphMovePersonBase : public GameObjectPullable {
public:
    using Graph = TGraph;
    using Vertex = typename Graph::Vertex;
    using Edge = typename Graph::Edge;

    struct Stop {
        Vertex* At;
        float Delay;
    };

    virtual void Init(const TrafficConfig& config, TrafficLayer<Graph>& layer, int id) {
        _config = &config;
        _layer = &layer;
        _id = id;
        _currentSpeed = _baseSpeed;
        _currentPath.reserve(layer.Graph.ReachableVertices().size());
    }

    void OnPush() override {
        SetCurrentVertex(nullptr);
        _currentEdge = nullptr;
        _currentPath.clear();
        _pathData.clear();
        _pauseTime = 0;
        _isHasDestination = false;
        SignalForPathMoving.RemoveAllListeners();
        GameObjectPullable::OnPush();
    }

    int Id() const { return _id; }
    Vec3 CurrentPosition() const { return GetNode().LocalPosition(); }
    bool IsMovingByPath() const { return !_pathData.empty(); }

    /// It is on the graph, and has no script.
    bool IsWandering() const { return _currentVertex && !IsMovingByPath(); }

    void MoveByPath(std::vector<Stop> stops, bool placeAtFirstPoint) {
        if (!placeAtFirstPoint) stops.insert(stops.begin(), {_currentVertex, 0});
        if (stops.size() < 2) {
            Log::Error("Not correct parametrs");
            return SetRandomInCity();
        }
        _pathData = std::move(stops);
        _hasStarted = false;
        SetCurrentVertex(_pathData.front().At, placeAtFirstPoint);
        MoveToNextPathPoint();
    }

    void SetRandomInCity() {
        SetCurrentVertex(&GetRandomReachableVertex(), true);
        SetDestination(&GetRandomReachableVertex());
    }

    /// With the unit's id.
    Signal<int, MovedByPathEventsType> SignalForPathMoving;

protected:
    virtual bool CanMoveToVertex(const Vertex& next) const = 0;
    virtual void UpdateSprite(const Vertex& next) = 0;

    /// It has wandered to its destination.
    virtual void DefaultInTargetLogicUpdate() = 0;
    virtual void StoppingLogicUpdate() {}
    virtual void UpdateSpeed() {}
    virtual void OnOccupiedVertexChanging(Vertex* /*previous*/, Vertex* /*next*/) {}

    virtual void SetNextVertex(Vertex* next) {
        _nextVertex = next;
        if (next) _currentEdge = GetGraph().GetEdge(*_currentVertex, *next);
    }

    const Graph& GetGraph() const { return _layer->Graph; }

    Vertex& GetRandomReachableVertex() const {
        Vertex* const* vertex = Random::OneOf(GetGraph().ReachableVertices());
        if (!vertex) throw std::invalid_argument(GetNode().Name() + " graph doesn't contains reachable vertex");
        return **vertex;
    }

    /// Null takes it off the graph.
    void SetCurrentVertex(Vertex* vertex, bool updatePosition = false) {
        SetNextVertex(nullptr);
        OnOccupiedVertexChanging(std::exchange(_currentVertex, vertex), vertex);
        if (updatePosition) GetNode().SetLocalPosition(vertex->WorldPosition);
    }

    /// With null it stays where it is.
    void SetDestination(Vertex* destination) {
        _isHasDestination = destination != nullptr;
        if (!destination) return;

        IPathFinder<Graph>* finder = &_layer->RandomFinder;
        if (IsMovingByPath()) finder = &_layer->WaveFinder;
        finder->FindPath(*_currentVertex, *destination, GetGraph(), _currentPath);
        _step = 0;
    }

    /// So many places after the current one; null beyond the path's end.
    Vertex* GetPathVertex(size_t ahead) const {
        return _step + ahead < _currentPath.size() ? _currentPath[_step + ahead] : nullptr;
    }

    float GetDistanceToVertex(const Vertex& vertex) const {
        return glm::distance(CurrentPosition(), vertex.WorldPosition);
    }

    const TrafficConfig* _config = nullptr;
    float _baseSpeed = 1;
    float _currentSpeed = 0;
    Vertex* _currentVertex = nullptr;  // The one that it stands on, or has just left.
    Vertex* _nextVertex = nullptr;
    const Edge* _currentEdge = nullptr;

private:
    void OnUpdate() override {
        if (_pauseTime > 0) {
            StoppingLogicUpdate();
            _pauseTime -= Time::Delta();
            return;
        }
        if (!_isHasDestination || !_currentVertex) return;

        if (_nextVertex && CurrentPosition() == _nextVertex->WorldPosition) {
            SetCurrentVertex(_nextVertex);
            ++_step;
        }
        if (!GetPathVertex(1)) return InTargetLogicUpdate();
        if (!_nextVertex) SetNextVertex(GetPathVertex(1));

        UpdateSprite(*_nextVertex);
        if (!CanMoveToVertex(*_nextVertex)) return StoppingLogicUpdate();
        MoveOn();
    }

    void MoveOn() {
        UpdateSpeed();
        const float step = _currentSpeed * Time::Delta();
        GetNode().SetLocalPosition(MoveTowards(CurrentPosition(), _nextVertex->WorldPosition, step));
        OnOccupiedVertexChanging(_currentVertex, _nextVertex);
        if (IsMovingByPath() && !std::exchange(_hasStarted, true)) Report(MovedByPathEventsType::Started);
    }

    void InTargetLogicUpdate() {
        GetNode().SetLocalPosition(_currentVertex->WorldPosition);
        if (!IsMovingByPath()) return DefaultInTargetLogicUpdate();

        // A listener may send it back to its pool, so it is told last.
        _pathData.erase(_pathData.begin());
        MoveToNextPathPoint();
        const bool isComplete = !IsMovingByPath();
        Report(MovedByPathEventsType::InNextPoint);
        if (isComplete) Report(MovedByPathEventsType::Comleted);
    }

    void MoveToNextPathPoint() {
        _pauseTime = _pathData.front().Delay;
        if (_pathData.size() > 1) return SetDestination(_pathData[1].At);
        _pathData.clear();
        SetDestination(GetGraph().CityExitVertex());
    }

    void Report(MovedByPathEventsType event) const { SignalForPathMoving.Dispatch(_id, event); }

    TrafficLayer<Graph>* _layer = nullptr;
    int _id = 0;
    std::vector<Vertex*> _currentPath;
    size_t _step = 0;  // The current vertex's place on the path.
    bool _isHasDestination = false;

    std::vector<Stop> _pathData;  // The rest of its script, from the stop that it reached last.
    bool _hasStarted = false;
    float _pauseTime = 0;
};

}  // namespace tarvello
