/*
 * Evaluates conditions about the city as a whole: population, happiness, land, sectors, its name
 * and the reach of its services. Some compare a current value when they start, others take their
 * count from the city's statistics or wait for a signal. Listeners are held by _waiting, so
 * meeting a condition through Achieve ends them.
 */
#include "quests/conditions/CityConditions.h"

#include <algorithm>

#include "client/localization/LocalizationUtils.h"
#include "model/city/CitySignals.h"
#include "model/city/IGameManager.h"
#include "model/city/IUserCity.h"
#include "model/sectors/SectorSignals.h"
#include "model/services/IAoeBuilding.h"
#include "model/services/ICityAoeService.h"
#include "model/services/ICityPopulation.h"
#include "ui/settings/SettingsSignals.h"

namespace tarvello {

namespace {

// A city with any other name counts as renamed, so this has to equal the name a new city starts
// with.
constexpr std::string_view DefaultCityName = "Pellamor";

}  // namespace

void PopulationAchivedCondition::StartEvaluateCondition() {
    if (jCityPopulation->GetTotalCityPopulation() >= PopulationCountToAchive()) return Achieve();
    jSignalOnCityPopulationUpdated->AddListener(_waiting, this, &PopulationAchivedCondition::OnPopulationUpdated);
}

std::string PopulationAchivedCondition::Description() const {
    return Format(Condition::Description(), jCityPopulation->GetTotalCityPopulation(), PopulationCountToAchive());
}

Requirement PopulationAchivedCondition::GetConditionRequirement() const {
    const int needed = PopulationCountToAchive();
    // Once met, it shows the full target even if people move out later.
    return {0, needed, IsAchived() ? needed : jCityPopulation->GetTotalCityPopulation()};
}

void PopulationAchivedCondition::OnPopulationUpdated() {
    const int population = jCityPopulation->GetTotalCityPopulation();
    if (population >= PopulationCountToAchive()) Achieve();
    // Repeated signals with an unchanged population are not reported: 1200 followed by 1200 gives
    // one report.
    if (std::exchange(_cachedPopulationCount, population) != population) ReportProgress();
}

void MPopulationSatisfactionCondition::StartEvaluateCondition() {
    // Listening comes before the check, because Achieve resets _waiting. The other way round, a
    // condition met at once would keep its listener.
    jUpdatePopulationSatisfactionSignal->AddListener(_waiting, this, &MPopulationSatisfactionCondition::CheckHappiness);
    CheckHappiness();
}

std::string MPopulationSatisfactionCondition::Description() const {
    return Format(Condition::Description(), Reached(), SatisfyLevel());
}

int MPopulationSatisfactionCondition::Reached() const {
    // Capped at the target: with a target of 70, a happiness of 85 gives 70 and one of 60 gives
    // 60. A met condition stays at the target if happiness falls.
    return IsAchived() ? SatisfyLevel() : std::min(jHappinessData->TotalHappinessPercent(), SatisfyLevel());
}

void MPopulationSatisfactionCondition::CheckHappiness() {
    // Equality is enough, since Reached never exceeds the target.
    if (Reached() == SatisfyLevel()) Achieve();
}

void UnlockSectorForConstruction::InitLocalStateData() {
    // Takes the plots already unlocked from the statistics; the listener then adds one per plot.
    CountTo(City().CityStatistics.UnlockedSubSectors);
}

void UnlockSectorForConstruction::StartEvaluateCondition() {
    jSignalOnSubSectorUnlocked->AddListener(_waiting, [this] { Advance(1); });
}

void BusinessSectorOpenedCondition::StartEvaluateCondition() {
    jSignalOnUserBusinessSectorsUpdate->AddListener(_waiting, [this](const std::vector<BusinessSectorsTypes>& sectors) {
        // The signal brings a list of sectors, so it is enough that the wanted one is among them.
        if (std::ranges::count(sectors, BusinessSectorId) > 0) Achieve();
    });
}

void CityRenamedCondition::InitLocalStateData() {
    // Runs before the start, so earlier renames are in the count when the listener begins to add
    // new ones.
    CountRenames(City().CityStatistics.CityRenamesCount);
}

void CityRenamedCondition::StartEvaluateCondition() {
    if (City().CityName != DefaultCityName) return Achieve();
    jOnCityNameChangedOnServerSignal->AddListener(_waiting, [this] { CountRenames(1); });
}

void CityRenamedCondition::CountRenames(int renames) {
    Add(renames);
    ReportProgress();
}

void CoverAmountBuildingsByServiceCondition::StartEvaluateCondition() {
    // Coverage may already suffice; otherwise it is checked again whenever new coverage data
    // arrives.
    if (!AchievementCheck())
        jCityAoeService->OnCityAoeDataReceived.AddListener(_waiting, [this] { AchievementCheck(); });
}

std::string CoverAmountBuildingsByServiceCondition::Description() const {
    return DescribeCount(LocalizationUtils::GetMapObjectCategoryText(Target(1)),
                         LocalizationUtils::GetMapObjectTypeText(ServiceType()));
}

MapObjectintTypes CoverAmountBuildingsByServiceCondition::ServiceType() const {
    switch (Target(2)) {
        case 1: return MapObjectintTypes::Hospital;
        case 2: return MapObjectintTypes::Police;
        case 3: return MapObjectintTypes::School;
        case 4: return MapObjectintTypes::PowerPlant;
        // An unknown number gives None instead of failing.
        default: return MapObjectintTypes::None;
    }
}

Id_IMapObjectType CoverAmountBuildingsByServiceCondition::ServiceObjectTypeId() const {
    const MapObjectList services = Services();
    return services.empty() ? Id_IMapObjectType{} : services.front()->ObjectTypeID;
}

// An achievement belongs to no sector.
MapObjectList CoverAmountBuildingsByServiceCondition::Services() const {
    if (SectorsType == BusinessSectorsTypes::Global) return jGameManager->FindAllMapObjectsOnMapByType(ServiceType());
    // A sector for which the lookup gives no list is treated as having no services.
    return jGameManager->FindAllMapObjectsOnMapByType(SectorsType, ServiceType()).value_or(MapObjectList{});
}

int CoverAmountBuildingsByServiceCondition::CoveredBy(const IAoeBuilding& service) const {
    const auto kind = static_cast<MapObjectintTypes>(Target(1));
    // Only a power plant counts buildings at level 0; the other services need them above it.
    const bool servesFoundations = ServiceType() == MapObjectintTypes::PowerPlant;
    return static_cast<int>(std::ranges::count_if(service.AoeConnected, [&](Id_IMapObject mapId) {
        const auto building = jGameManager->FindMapObjectById<IMapBuilding>(mapId);
        // Ids that don't lead to a building are skipped, as are buildings of another kind or out
        // of operation.
        return building && building->MapObjectType() == kind && building->IsFunctional() &&
               (servesFoundations || building->Level > 0);
    }));
}

bool CoverAmountBuildingsByServiceCondition::AchievementCheck() {
    for (const MapObjectPtr& object : Services()) {
        const auto service = object->As<IAoeBuilding>();
        // Starts over for each service, because one building has to reach the target alone: with 5
        // needed, two that cover 3 and 4 don't meet it.
        SetCount(0);
        if (service && service->IsFunctional() && CountTo(CoveredBy(*service))) return true;
    }
    return false;
}

}  // namespace tarvello
