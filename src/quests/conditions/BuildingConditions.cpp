/*
 * Evaluates conditions about buildings: having one, counting them, or waiting for something to
 * happen to one. Starting a condition checks the city where its rules allow that, then listens to
 * building signals. Listeners are mostly held by _waiting, which Achieve resets, so a met
 * condition stops reacting. Levels count from 0 for most buildings, which is why texts and
 * requirements often add one.
 */
#include "quests/conditions/BuildingConditions.h"

#include <algorithm>

#include "client/localization/LocalizationUtils.h"
#include "model/buildings/IMapBuilding.h"
#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "model/city/IUserCity.h"
#include "model/objects/IMapObjectsData.h"
#include "model/objects/MapObjectSignals.h"

namespace tarvello {

namespace {

/// A dwelling's foundation counts as its first level.
int AdaptMapObjectLevel(const IMapObject& object) {
    // A dwelling at level 0 gives 1, while another building at level 0 stays at 0.
    return object.MapObjectType() == MapObjectintTypes::DwellingHouse ? std::max(object.Level, 1) : object.Level;
}

}  // namespace

void HaveBuildingCondition::StartEvaluateCondition() {
    const MapObjectPtr built = jGameManager->FindMapObjectByTypeId(BuildingTypeId());
    IsInProgress = built && AdaptMapObjectLevel(*built) >= Level;
    // The raw level is tested as well: a dwelling's foundation passes the adapted check for level
    // 1 but is only in progress.
    if (IsInProgress && built->Level > 0 && built->IsConstructed()) return Achieve();

    jBuildingConstructionStartedSignal->AddListener(_waiting, [this](MapObjectPtr object) {
        if (object->ObjectTypeID == BuildingTypeId() && AdaptMapObjectLevel(*object) >= Level) IsInProgress = true;
    });
    jSignalBuildFinishVerificated->AddListener(_waiting, [this](MapObjectPtr object) {
        // Uses the raw level, so finishing a dwelling's foundation at level 0 doesn't meet a
        // target of 1.
        if (object->ObjectTypeID == BuildingTypeId() && object->Level >= Level) Achieve();
    });
}

std::string HaveBuildingCondition::Description() const {
    const MapObjectPtr prototype = jMapObjectsData->GetByBuildingIdAndLevel(BuildingTypeId(), Level);
    // Without a prototype the general wording is used.
    const bool isUpgrade = prototype && AdaptMapObjectLevel(*prototype) > 1;
    return Format(isUpgrade ? LocalizationUtils::Localize("OBJECT_CONDITION_DSCR_2_UPGRADE") : Condition::Description(),
                  LocalizationUtils::GetBuildingText(BuildingTypeId()), Level);
}

Requirement HaveBuildingCondition::GetConditionRequirement() const {
    const MapObjectPtr built = jGameManager->FindMapObjectByTypeId(BuildingTypeId());
    // Both levels are shifted to count from 1: a target of 1 is asked for as 2, and a building at
    // level 0 is reported as 1, but a dwelling's foundation as 2.
    return {Target(1), Level + 1, built ? AdaptMapObjectLevel(*built) + 1 : 1};
}

std::string BuildingCountCondition::Description() const {
    const Id_IMapObjectType type{Subject()};
    // By kind, the subject is a kind's number and not a type id, so there is no prototype to look
    // up.
    const MapObjectPtr prototype = IsByKind() ? nullptr : jMapObjectsData->GetByBuildingIdAndLevel(type, Level);
    const MapObjectintTypes kind = prototype ? prototype->MapObjectType() : BuildingType;
    // Dwellings show their level as it is: level 2 reads as 2 for a dwelling and as 3 for another
    // building.
    const int shownLevel = kind == MapObjectintTypes::DwellingHouse ? Level : Level + 1;
    const std::string name =
        IsByKind() ? LocalizationUtils::GetMapObjectTypeText(kind) : LocalizationUtils::GetBuildingText(type);
    if (ConditionType != ConditionTypes::BuildingConstructById) return DescribeCount(name, shownLevel);

    // Wording 1 is for upgrades. A non-dwelling at level 0 is shown as 1 and takes wording 0; at
    // level 1 it is shown as 2 and takes wording 1.
    const int wording = shownLevel > 1 ? 1 : 0;
    return Format(LocalizationUtils::GetQuestsConditionText(static_cast<int>(ConditionType), wording), Count(),
                  Needed(), name, shownLevel);
}

bool BuildingCountCondition::IsSubject(const IMapObject& object) const {
    return IsByKind() ? object.MapObjectType() == BuildingType : object.ObjectTypeID.Value == Subject();
}

bool BuildingCountCondition::Matches(const IMapObject& object, Levels levels) const {
    // A building still under construction doesn't count, whatever its level.
    return IsSubject(object) && object.IsConstructed() &&
           (levels == Levels::Exactly ? object.Level == Level : object.Level >= Level);
}

int BuildingCountCondition::CountInCity(Levels levels) const {
    int count = 0;
    for (const std::shared_ptr<ICityMap>& map : City().CityMaps) {
        for (const MapObjectPtr& object : map->MapObjects()) count += Matches(*object, levels);
    }
    return count;
}

void BuildingCountCondition::OnTargetsSet() {
    Level = Target(2);
    // Runs whenever targets are set, on balance copies and clones alike, so IsSubject can rely on
    // BuildingType for conditions by kind.
    if (IsByKind()) BuildingType = static_cast<MapObjectintTypes>(Subject());
}

bool BuildingCountCondition::IsByKind() const {
    using enum ConditionTypes;
    // A new condition by kind has to be added here, or its subject would be compared with type
    // ids.
    return ConditionType == CertainBuildingTypeBuilded || ConditionType == BuildingConstructByType ||
           ConditionType == BuildingHaveByType;
}

void BuildingConstructCondition::StartEvaluateCondition() {
    if (CheckIsAchieved()) return;
    jSignalBuildFinishVerificated->AddListener(_waiting, [this](MapObjectPtr object) {
        // Only the exact level counts: with a target of 1, a finish at level 2 adds nothing.
        if (Matches(*object, Levels::Exactly)) Advance(1);
    });
}

void BuildingHaveCondition::StartEvaluateCondition() {
    if (CountTo(CountInCity(Levels::AtLeast))) return;
    jSignalBuildFinishVerificated->AddListener(_waiting, [this](MapObjectPtr object) {
        // Recounts the city instead of adding one, so upgrading a building that already counted
        // doesn't count it twice. Progress is reported only while the target isn't met.
        if (IsSubject(*object) && !CountTo(CountInCity(Levels::AtLeast))) ReportProgress();
    });
}

void BuildBuildingByTypeCondition::StartEvaluateCondition() {
    jOnMapObjectBuildingFinishedSignal->AddListener(_waiting, [this](MapObjectPtr object) {
        // Adds one per finish signal, without recounting the city as BuildingHaveCondition does.
        if (IsSubject(*object) && object->Level >= Level) Advance(1);
    });
}

std::string BuildingEventCondition::Description() const {
    return Format(Condition::Description(), LocalizationUtils::GetBuildingText(Id_IMapObjectType{Target(1)}));
}

void BuildingEventCondition::OnHappenedTo(Id_IMapObjectType type) {
    // Any building of the type will do; which one it was doesn't matter.
    if (type.Value == Target(1)) Achieve();
}

void MBuildingUnlockedCondition::StartEvaluateCondition() {
    jSignalOnBuildingUnlocked->AddListener(_waiting, [this](Id_IMapObjectType type) { OnHappenedTo(type); });
}

void RepairBuildingCondition::StartEvaluateCondition() {
    jSignalOnBuildingRepaired->AddListener(_waiting,
                                           [this](Id_IMapObjectType type, Id_IMapObject) { OnHappenedTo(type); });
}

void ConnectBuildingToRoadCondition::StartEvaluateCondition() {
    jSignalOnBuildingRoadConnectionChanged->AddListener(_waiting, [this](MapObjectPtr object) {
        // The signal tells of a change in either direction, so the connection itself has to be
        // checked.
        if (object->Is<IMapBuilding>() && object->IsConnectedToGeneralRoad()) OnHappenedTo(object->ObjectTypeID);
    });
}

void UpgradePowerStationCondition::StartEvaluateCondition() {
    // Bound to the condition itself and not to _waiting, so resetting _waiting doesn't remove it.
    jOnMapObjectBuildingFinishedSignal->AddUniqueListener(this, &UpgradePowerStationCondition::OnBuildFinished);
}

void UpgradePowerStationCondition::OnBuildFinished(MapObjectPtr object) {
    // Reports progress but leaves the condition unmet.
    if (object->MapObjectType() == MapObjectintTypes::PowerStation && object->Level >= Level) ReportProgress();
}

}  // namespace tarvello
