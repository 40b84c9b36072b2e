#pragma once

#include "quests/conditions/CountingCondition.h"

namespace tarvello {

class IAoeBuilding;
class ICityAoeService;
class ICityPopulation;
class IGameManager;
class IHappinessData;
struct OnCityNameChangedOnServerSignal;
struct SignalOnCityPopulationUpdated;
struct SignalOnSubSectorUnlocked;
struct SignalOnUserBusinessSectorsUpdate;
struct UpdatePopulationSatisfactionSignal;

class PopulationAchivedCondition final : public Condition {
public:
    void StartEvaluateCondition() override;
    std::string Description() const override;
    Requirement GetConditionRequirement() const override;

    int PopulationCountToAchive() const { return Target(1); }

private:
    void OnPopulationUpdated();

    Inject<ICityPopulation> jCityPopulation{this};
    Inject<SignalOnCityPopulationUpdated> jSignalOnCityPopulationUpdated{this};

    int _cachedPopulationCount = 0;
};

class MPopulationSatisfactionCondition final : public Condition {
public:
    void StartEvaluateCondition() override;
    std::string Description() const override;
    Requirement GetConditionRequirement() const override { return {0, SatisfyLevel(), Reached()}; }

    int SatisfyLevel() const { return Target(1); }

private:
    int Reached() const;
    void CheckHappiness();

    Inject<IHappinessData> jHappinessData{this};
    Inject<UpdatePopulationSatisfactionSignal> jUpdatePopulationSatisfactionSignal{this};
};

/// Counts the plots of land bought.
class UnlockSectorForConstruction final : public CountingCondition {
public:
    void InitLocalStateData() override;
    void StartEvaluateCondition() override;

private:
    Inject<SignalOnSubSectorUnlocked> jSignalOnSubSectorUnlocked{this};
};

/// The player has a sector. It has no number among the kinds, so no balance can ask for it.
class BusinessSectorOpenedCondition final : public Condition {
public:
    void StartEvaluateCondition() override;
    Requirement GetConditionRequirement() const override { return {static_cast<int>(BusinessSectorId), 1, 0}; }

    BusinessSectorsTypes BusinessSectorId = BusinessSectorsTypes::Town;

private:
    Inject<SignalOnUserBusinessSectorsUpdate> jSignalOnUserBusinessSectorsUpdate{this};
};

/// A city that has a name of its own already meets it, whatever the count.
class CityRenamedCondition final : public CountingCondition {
public:
    void InitLocalStateData() override;
    void StartEvaluateCondition() override;

private:
    void CountRenames(int renames);

    Inject<OnCityNameChangedOnServerSignal> jOnCityNameChangedOnServerSignal{this};
};

/// One service building covers that many working buildings of a kind.
class CoverAmountBuildingsByServiceCondition final : public CountingCondition {
public:
    CoverAmountBuildingsByServiceCondition() : CountingCondition(3) {}

    void StartEvaluateCondition() override;
    std::string Description() const override;
    Requirement GetConditionRequirement() const override {
        return {static_cast<int>(ServiceType()), Needed(), Count()};
    }

    MapObjectintTypes ServiceType() const;

    /// Of the first such building; 0 when there is none.
    Id_IMapObjectType ServiceObjectTypeId() const;

private:
    MapObjectList Services() const;
    int CoveredBy(const IAoeBuilding& service) const;
    bool AchievementCheck();

    Inject<IGameManager> jGameManager{this};
    Inject<ICityAoeService> jCityAoeService{this};
};

}  // namespace tarvello
