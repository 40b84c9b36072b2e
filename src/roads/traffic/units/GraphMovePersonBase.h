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
/// graph changes. Out of sight it has no picture and moves in long steps, so that a large city costs little more than
/// what is on the screen.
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
        _timeOwed = UnseenStep * (id % 16) / 16;  // So that they take turns.
        SetSeen(false);
    }

    void OnPush() override {
        SetCurrentVertex(nullptr);
        _currentEdge = nullptr;
        _currentPath.clear();
        _pathData.clear();
        _pauseTime = 0;
        SetDestination(nullptr);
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
    virtual Node& Picture() const = 0;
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
        if (updatePosition) MoveTo(vertex->WorldPosition);
    }

    /// With null it stays where it is. The way is found at its next step.
    void SetDestination(Vertex* destination) {
        _isHasDestination = destination != nullptr;
        _newDestination = destination;
    }

    /// So many places after the current one; null beyond the path's end.
    Vertex* GetPathVertex(size_t ahead) const {
        if (_step + ahead > _currentPath.size()) return nullptr;
        Vertex* vertex = _currentVertex;
        for (const uint8_t edge : std::span{_currentPath}.subspan(_step, ahead))
            vertex = GetGraph().GetEdges(*vertex)[edge].End;
        return vertex;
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
    static constexpr float UnseenStep = 0.25f;

    void OnUpdate() override {
        const bool isSeen = !IsWandering() || _layer->InView.Contains(_lastPlace);
        if (isSeen != _isSeen) SetSeen(isSeen);
        _timeOwed += Time::Delta();
        if (isSeen || _timeOwed >= UnseenStep) Step(std::exchange(_timeOwed, 0.0f));
    }

    void SetSeen(bool isSeen) {
        _isSeen = isSeen;
        Picture().SetActive(isSeen);
    }

    void Step(float seconds) {
        if (_pauseTime > 0) {
            StoppingLogicUpdate();
            _pauseTime -= seconds;
            return;
        }
        if (!_isHasDestination || !_currentVertex) return;
        if (_newDestination) {
            if (!IsMovingByPath() && _layer->SearchesLeft-- <= 0) return;
            BuildPathToDestination(*std::exchange(_newDestination, nullptr));
        }

        if (_nextVertex && CurrentPosition() == _nextVertex->WorldPosition) {
            SetCurrentVertex(_nextVertex);
            ++_step;
        }
        if (!GetPathVertex(1)) return InTargetLogicUpdate();
        if (!_nextVertex) SetNextVertex(GetPathVertex(1));

        UpdateSprite(*_nextVertex);
        if (!CanMoveToVertex(*_nextVertex)) return StoppingLogicUpdate();
        MoveOn(seconds);
    }

    void BuildPathToDestination(Vertex& destination) {
        IPathFinder<Graph>* finder = &_layer->RandomFinder;
        if (IsMovingByPath()) finder = &_layer->WaveFinder;
        std::vector<Vertex*>& corners = _layer->FoundPath;
        finder->FindPath(*_currentVertex, destination, GetGraph(), corners);

        _currentPath = std::vector<uint8_t>(corners.size() - 1);
        for (size_t step = 0; step < _currentPath.size(); ++step) {
            const Edge* edge = GetGraph().GetEdge(*corners[step], *corners[step + 1]);
            _currentPath[step] = static_cast<uint8_t>(edge - GetGraph().GetEdges(*corners[step]).data());
        }
        _step = 0;
    }

    void MoveTo(Vec3 place) {
        _lastPlace = place;
        GetNode().SetLocalPosition(place);
    }

    void MoveOn(float seconds) {
        UpdateSpeed();
        MoveTo(MoveTowards(CurrentPosition(), _nextVertex->WorldPosition, _currentSpeed * seconds));
        OnOccupiedVertexChanging(_currentVertex, _nextVertex);
        if (IsMovingByPath() && !std::exchange(_hasStarted, true)) Report(MovedByPathEventsType::Started);
    }

    void InTargetLogicUpdate() {
        MoveTo(_currentVertex->WorldPosition);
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
    Vec3 _lastPlace{};  // On the graph; a clip may have moved the node since.
    float _timeOwed = 0;
    bool _isSeen = false;

    int _id = 0;
    Vertex* _newDestination = nullptr;
    std::vector<uint8_t> _currentPath;  // Which edge to take at each of what may be thousands of corners.
    size_t _step = 0;                   // The current vertex's place on the path.
    bool _isHasDestination = false;

    std::vector<Stop> _pathData;  // The rest of its script, from the stop that it reached last.
    bool _hasStarted = false;
    float _pauseTime = 0;
};

}  // namespace tarvello
