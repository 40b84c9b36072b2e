#pragma once

#include "quests/conditions/CountingCondition.h"

namespace tarvello {

class IGameManager;
class IMapObjectsData;
struct BuildingConstructionStartedSignal;
struct SignalBuildFinishVerificated;
struct SignalOnBuildingRepaired;
struct SignalOnBuildingRoadConnectionChanged;
struct SignalOnBuildingUnlocked;
struct SignalOnMapObjectBuildFinished;

/// The first building of a type has reached a level, or any of them reaches it later.
class HaveBuildingCondition final : public Condition, public IConditionWithProgress {
public:
    void StartEvaluateCondition() override;
    std::string Description() const override;
    Requirement GetConditionRequirement() const override;

    Id_IMapObjectType BuildingTypeId() const { return Id_IMapObjectType{Target(1)}; }

private:
    void OnTargetsSet() override { Level = Target(2); }

    Inject<IGameManager> jGameManager{this};
    Inject<IMapObjectsData> jMapObjectsData{this};
    Inject<SignalBuildFinishVerificated> jSignalBuildFinishVerificated{this};
    Inject<BuildingConstructionStartedSignal> jBuildingConstructionStartedSignal{this};
};

/// Counts buildings by their type or by their kind, as its own kind says. Its targets: which, the level, how many.
class BuildingCountCondition : public CountingCondition {
public:
    std::string Description() const final;

protected:
    enum class Levels { Exactly, AtLeast };

    BuildingCountCondition() : CountingCondition(3, 1) {}

    bool IsSubject(const IMapObject& object) const;
    bool Matches(const IMapObject& object, Levels levels) const;

    /// On the sectors' maps.
    int CountInCity(Levels levels) const;

    Inject<SignalBuildFinishVerificated> jSignalBuildFinishVerificated{this};

private:
    void OnTargetsSet() final;
    bool IsByKind() const;

    Inject<IMapObjectsData> jMapObjectsData{this};
};

/// Counts the constructions and upgrades that end at exactly the level.
class BuildingConstructCondition final : public BuildingCountCondition {
public:
    void StartEvaluateCondition() override;
};

/// Counts what stands at the level or above.
class BuildingHaveCondition : public BuildingCountCondition {
public:
    void StartEvaluateCondition() override;
};

using BuildingConstructByIdCondition = BuildingConstructCondition;
using BuildingConstructByTypeCondition = BuildingConstructCondition;
using BuildingHaveByIdCondition = BuildingHaveCondition;
using BuildingHaveByTypeCondition = BuildingHaveCondition;

/// Counts what stands too, and has counted before it starts too.
class ConstructBuildingCondition final : public BuildingHaveCondition {
public:
    void InitLocalStateData() override { CountTo(CountInCity(Levels::AtLeast)); }
};

/// Starts from what stands at exactly the level, and goes on with whatever is finished at it or above.
class BuildBuildingByTypeCondition final : public BuildingCountCondition {
public:
    void InitLocalStateData() override { CountTo(CountInCity(Levels::Exactly)); }
    void StartEvaluateCondition() override;

private:
    Inject<SignalOnMapObjectBuildFinished> jOnMapObjectBuildingFinishedSignal{this};
};

/// Waits for something to happen to a building of one type.
class BuildingEventCondition : public Condition {
public:
    std::string Description() const final;
    Requirement GetConditionRequirement() const final { return OneStep(Target(1)); }

protected:
    void OnHappenedTo(Id_IMapObjectType type);
};

class MBuildingUnlockedCondition final : public BuildingEventCondition {
public:
    void StartEvaluateCondition() override;

private:
    Inject<SignalOnBuildingUnlocked> jSignalOnBuildingUnlocked{this};
};

class RepairBuildingCondition final : public BuildingEventCondition {
public:
    void StartEvaluateCondition() override;

private:
    Inject<SignalOnBuildingRepaired> jSignalOnBuildingRepaired{this};
};

class ConnectBuildingToRoadCondition final : public BuildingEventCondition {
public:
    void StartEvaluateCondition() override;

private:
    Inject<SignalOnBuildingRoadConnectionChanged> jSignalOnBuildingRoadConnectionChanged{this};
};

/// Only the server's status meets it.
class UpgradePowerStationCondition final : public Condition {
public:
    void StartEvaluateCondition() override;
    Requirement GetConditionRequirement() const override { return {0, Level, 0}; }

private:
    void OnTargetsSet() override { Level = Target(1); }
    void OnBuildFinished(MapObjectPtr object);

    Inject<SignalOnMapObjectBuildFinished> jOnMapObjectBuildingFinishedSignal{this};
};

}  // namespace tarvello
