/*
 * Starts constructions on the client at once and settles them when the server answers. A new
 * building is charged for, marked as unverified and set running before the request goes out; the
 * answer brings its real map id. Finishing one asks the server again and grants experience when no
 * construction time is left. Price, time and experience all depend on the instance index, the
 * number of buildings of the type that count as earlier, which `IBuildingsUnlockService` turns
 * into a price or a multiplier.
 */
#include "model/buildings/BuildingService.h"

#include "client/camera/IGameCamera.h"
#include "core/game/IKivoAnalytics.h"
#include "core/logging/Logging.h"
#include "core/values/VectorExtensions.h"
#include "model/analytics/AnalyticsSignals.h"
#include "model/buildings/BuildingAnswers.h"
#include "model/buildings/IBuildingsUnlockService.h"
#include "model/city/IGameManager.h"
#include "model/objects/IMapObjectsData.h"
#include "model/objects/MapObjectSignals.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "net/IServerCommunicator.h"

namespace tarvello {
namespace {

constexpr float GoToZoom = 0.5f;

// In single precision, as on the server: 100 times 1.15 is 115.
int Scaled(int value, float multiplier) {
    return SaturatingCast<int>(static_cast<float>(value) * multiplier);
}

// The server's ids rise with time; the temporary ones fall, and are younger than all of those.
std::pair<bool, int64_t> Age(Id_IMapObject id) {
    // Pairs compare the flag first, so ids 7, 9, -1 and -2 rank in that order, oldest first. The
    // value is widened before `abs`, because the lowest `int` has no positive counterpart in its
    // own type.
    return {id.Value < 0, std::abs(int64_t{id.Value})};
}

}  // namespace

void BuildingService::ConstructMapObject(MapObjectPtr building, Callback<int> success) {
    const Id_IMapObjectType type = building->ObjectTypeID;
    // The building may already be on the map, so it must not count itself. With two others
    // standing, the index is 2, which means the third instance.
    const auto isAnother = [&](const MapObjectPtr& other) { return other->MapID != building->MapID; };
    const int instanceIndex = static_cast<int>(std::ranges::count_if(jGameManager->GetMapObjectsById(type), isAnother));

    PayFor(*building, instanceIndex);
    building->IsVerificated = false;
    // Level 0 is the prototype of a fresh construction; upgrades ask for the current level plus
    // one.
    building->StartConstruction(GetBuildingConstructionTime(type, 0, instanceIndex));

    // The lambda holds the shared pointer, so the building lives until the answer. It is verified
    // and has its id before the signal and `success` hear of it.
    const auto answered = [this, building, success](Id_IMapObject mapId) {
        building->IsVerificated = true;
        building->CommitBuilding(mapId);
        jSignalOnBuildStartedVerified->Dispatch(building);
        success(mapId.Value);
    };
    jServerCommunicator->ConstructMapObject(building->SectorId, type, ToVector2Int(building->MapPosition),
                                            {this, answered});
    // Sent once the request is out and without regard to its answer; listeners that need the
    // server's id want the verified signal above.
    jSignalOnBuildStared->Dispatch(building);
}

void BuildingService::PayFor(const IMapObject& building, int instanceIndex) {
    const auto price = jBuildingsUnlockService->GetBuildingInstancePrice(building.ObjectTypeID, instanceIndex);
    // Without a price nothing is charged, and neither the analytics nor the currency signal
    // reports a purchase.
    if (!price) return;
    jPlayerProfile->PlayerResources().BuyItem(*price);
    jKivoAnalytics->OnPlayerCurrenciesDecrease(*price, CurrenciesSpendingPlace::ConstructMapObject,
                                               building.ObjectTypeID.ToString());
    jSignalOnActionWithCurrency->Dispatch(SoftInfo{CurrencyConsumeActions::Build, *price, building.Name()});
}

void BuildingService::FinalizeMapObjectConstruction(MapBuildingPtr building,
                                                    Callback<const SyncBuildingResponse&> success) {
    building->IsVerificated = false;
    // Ids from the server are positive. A temporary one would mean nothing to the server, so the
    // request has to wait for the commit.
    if (building->MapID.Value > 0) return ConfirmFinished(building, success);

    // It was finished before the server had given it an id.
    building->EventOnCommitBuilding.AddOnce(this, [this, success](Id_IMapObject, const MapObjectPtr& committed) {
        ConfirmFinished(committed->As<IMapBuilding>(), success);
    });
}

void BuildingService::ConfirmFinished(MapBuildingPtr building, Callback<const SyncBuildingResponse&> success) {
    // Worked out now: by the time of the answer, the next upgrade may have begun. The building itself may still
    // carry the figures of the level that it has left.
    const MapBuildingPtr level = jMapObjectsData->GetMapObjectData(*building, building->Level);
    // When the level has no data, the building's own figures serve instead. The instance index
    // always comes from the standing building, as its place among the others decides the
    // multiplier.
    const int experience = RewardFor(level ? *level : *building, InstanceIndexInSector(*building));
    const auto answered = [this, building, success, experience](const SyncBuildingResponse& response) {
        // With time left on the server's side, the caller still gets the response, but no
        // experience is granted. A response without a building counts as finished.
        if (response.IsStillBuilding()) return success(response);
        // Added before `success` runs, so the caller already sees the new experience.
        jPlayerProfile->CurrentLevelData().AddExperience(experience);
        jKivoAnalytics->OnExperienceUpdate(AwardSourcePlace::FinishBuilding, building->Id().ToString(), experience);
        success(response);
    };
    jServerCommunicator->SyncBuilding(building->MapID, {this, answered});
}

// Unlike `ConfirmFinished`, this grants nothing. The building is unverified until the answer;
// `success` then runs before the signal, so the caller has dealt with the response by the time the
// listeners hear of it.
void BuildingService::SyncBuilding(MapBuildingPtr building, Callback<const SyncBuildingResponse&> success) {
    building->IsVerificated = false;
    const auto answered = [this, building, success](const SyncBuildingResponse& response) {
        building->IsVerificated = true;
        success(response);
        jMapBuildingVerifiedSignal->Dispatch(building);
    };
    jServerCommunicator->SyncBuilding(building->MapID, {this, answered});
}

void BuildingService::ConstructRoad(Id_IBusinessSector sector, Id_IMapObjectType type, const MapObjectList& pieces,
                                    Callback<const CreateRoadResponse&> success) {
    // `success` is not called for an empty list. The check also keeps `pieces.back()` below valid.
    if (pieces.empty()) return;
    std::vector<Vec2i> cells;
    for (const MapObjectPtr& piece : pieces) {
        cells.push_back(ToVector2Int(piece->MapPosition));
        // Road pieces take no time, so they are started with a duration of 0.
        piece->StartConstruction(0);
    }
    // One signal stands for the whole stretch, carried by its last piece, instead of one for each
    // piece.
    jSignalOnMapObjectBuildFinished->Dispatch(pieces.back());
    jServerCommunicator->ConstructRoad(sector, type, cells, std::move(success));
}

int BuildingService::InstanceIndexInSector(const IMapObject& building) const {
    const auto ofItsType =
        jGameManager->FindAllMapObjectsOnMapByType(ToBusinessSectorType(building.SectorId), building.ObjectTypeID);
    // A building is not older than itself, so it needs no exclusion here. Among ids 12, 30 and -1,
    // the building with -1 gets index 2.
    const auto isOlder = [&](const MapObjectPtr& other) { return Age(other->MapID) < Age(building.MapID); };
    return ofItsType ? static_cast<int>(std::ranges::count_if(*ofItsType, isOlder)) : 0;
}

int BuildingService::GetBuildingConstructionTime(Id_IMapObjectType type, int level, int instanceIndex) const {
    const MapObjectPtr prototype = jMapObjectsData->GetByBuildingIdAndLevel(type, level);
    // Missing data reads as no time at all, just as a multiplier of 0 does. A `BuildMaxTime` of
    // 200 with a multiplier of 1.5 gives 300.
    if (!prototype) return 0;
    return Scaled(prototype->BuildMaxTime,
                  jBuildingsUnlockService->GetBuildingInstanceTimeMultiplier(type, instanceIndex));
}

int BuildingService::GetBuildingConstructionTime(Id_IMapObject mapId) const {
    const MapObjectPtr building = jGameManager->FindMapObjectById(mapId);
    if (!building) return 0;
    // A building at level 2 gets the time for level 3, scaled by its own place in the sector.
    return GetBuildingConstructionTime(building->ObjectTypeID, building->Level + 1, InstanceIndexInSector(*building));
}

float BuildingService::GetBuildingTimeMultiplier(const IMapObject& building) const {
    return jBuildingsUnlockService->GetBuildingInstanceTimeMultiplier(building.ObjectTypeID,
                                                                      InstanceIndexInSector(building));
}

// The figures and the index are passed separately, so that the data of another level can be
// combined with the place of a standing building.
int BuildingService::RewardFor(const IMapBuilding& building, int instanceIndex) const {
    return Scaled(building.UserExpForConstruct,
                  jBuildingsUnlockService->GetRewardExperienceMultiplier(building.ObjectTypeID, instanceIndex));
}

int BuildingService::GetBuildingConstructionReward(Id_IMapObjectType type, int level) const {
    const MapBuildingPtr prototype = jMapObjectsData->GetMapObjectData(type, level);
    // The count serves as the index of the building to come: with three standing, it is 3, the
    // fourth instance.
    return prototype ? RewardFor(*prototype, jGameManager->GetMapObjectsCountInCity(type)) : 0;
}

int BuildingService::GetBuildingConstructionReward(Id_IMapObject mapId) const {
    const auto building = jGameManager->FindMapObjectById<IMapBuilding>(mapId);
    return building ? RewardFor(*building, InstanceIndexInSector(*building)) : 0;
}

int BuildingService::GetBuildingUpgradeReward(Id_IMapObject mapId) const {
    const auto building = jGameManager->FindMapObjectById<IMapBuilding>(mapId);
    const MapBuildingPtr next = building ? jMapObjectsData->GetNextBuildingLevelData(*building) : nullptr;
    // Gives 0 for an unknown id and also when no next level exists. The index must come from
    // `building`, since `next` is level data and not an object on the map.
    return next ? RewardFor(*next, InstanceIndexInSector(*building)) : 0;
}

BuildingsShopItemData BuildingService::GetBuildingShopItemData(const MapObjectPtr& prototype) const {
    const Id_IMapObjectType type = prototype->ObjectTypeID;
    const int playerLevel = jPlayerProfile->CurrentLevelData().CurrentLevel;
    BuildingsShopItemData item{.MapObjectData = prototype,
                               .UnlockLevel = jBuildingsUnlockService->GetBuildingUnlockLevel(type),
                               .CurrentBuildingsCount = jGameManager->GetMapObjectsCountInCity(type),
                               .LimitBuildingCount = jBuildingsUnlockService->GetMaxInstancesCount(type, playerLevel)};

    // The limit is tested before the unlock level. Take instances that unlock at levels 1, 4 and
    // 8, a player at level 5 and two standing: the limit of 2 is reached, so the item shows
    // `UnlockAt` with level 8 and a limit of 3. Without a further instance it shows `MaxCount`. A
    // limit of 0 is left to the branches below.
    if (item.LimitBuildingCount >= 1 && item.CurrentBuildingsCount >= item.LimitBuildingCount) {
        const auto next = jBuildingsUnlockService->GetNextAvailableInstancesCount(type);
        item.BuildingState = next ? BuildingState::UnlockAt : BuildingState::MaxCount;
        if (next) {
            item.UnlockLevel = next->Level;
            item.LimitBuildingCount = next->Count;
        }
    } else if (playerLevel < item.UnlockLevel) {
        item.BuildingState = BuildingState::UnlockAt;
    } else if (item.LimitBuildingCount == 0) {
        // In `BuildingsUnlockService` a type without entries ends up here, as both its unlock
        // level and its limit read as 0.
        item.BuildingState = BuildingState::Locked;
    } else {
        // The state keeps its default, `CanBeBuild`, and this is the one branch that sets a price.
        item.NextInstancePrice = jBuildingsUnlockService->GetNewBuildingInstancePrice(type);
    }
    return item;
}

void BuildingService::GoToBuilding(const MapObjectPtr& building) {
    if (building) jGameCamera->ZoomTo(*building, CameraSwipeMode::Fly, GoToZoom, IGameCamera::DefaultSpeed, false);
}

void BuildingService::GoToFoodSupply(IDwellingHouseMapObject&) {
    Logging::LogWarning(LoggingChannel::Debug, "Not implemented.");
}

}  // namespace tarvello
