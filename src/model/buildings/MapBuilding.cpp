/*
 * Changes a building locally at once, sends the change to the server and later merges the answer.
 * Upgrading, skipping and moving each update this object first. Copies that come back pass through
 * `ApplyServerCopy`, which checks their class, lets `SyncServerModel` take over the server's
 * fields and raises the sync signal. `IsVerificated` ties these steps together: a move clears it,
 * a merged copy sets it, and `IsFunctional` and `VerifyBuilding` depend on it.
 */
#include "model/buildings/MapBuilding.h"

#include "core/game/IKivoAnalytics.h"
#include "core/logging/IDebug.h"
#include "core/logging/Logging.h"
#include "mapview/IMapObjectsGenerator.h"
#include "model/analytics/AnalyticsSignals.h"
#include "model/buildings/BuildingAnswers.h"
#include "model/buildings/IBuildingService.h"
#include "model/buildings/IBuildingsUnlockService.h"
#include "model/objects/IMapObjectsData.h"
#include "model/objects/MapObjectSignals.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "model/prices/ISkipIntervalsData.h"
#include "net/IServerCommunicator.h"
#include "platform/json/Fields.h"

namespace tarvello {

void MapBuilding::Describe(Fields& fields) {
    MMapObject::Describe(fields);
    fields("cost", Price)("lock", IsLocked)("products_for_upgrade", ProductsForUpgrade);
    fields("unlock_products", ProductsToUnlock)("user_exp_for_up", UserExpForConstruct);
}

IPlayerResources& MapBuilding::Resources() const {
    return jPlayerProfile->PlayerResources();
}

int MapBuilding::PlayerLevel() const {
    return jPlayerProfile->CurrentLevelData().CurrentLevel;
}

bool MapBuilding::IsUpgradable() const {
    return jMapObjectsGenerator->IsCanUpgrade(*this);
}

// Looks up by the current `Level`, so the answer changes as soon as `UpgradeObject` has raised it.
int MapBuilding::UpgradeUnlockPlayerLevel() const {
    return jBuildingsUnlockService->GetNextUpgradeLevel(ObjectTypeID, Level);
}

int MapBuilding::BuildingUnlockLevel() const {
    return jBuildingsUnlockService->GetBuildingUnlockLevel(ObjectTypeID);
}

// A moved building stops working until the server's copy sets `IsVerificated` again. The road
// counts only for types that need one, and a player exactly at the unlock level passes.
bool MapBuilding::IsFunctional() const {
    if (!IsVerificated || !IsConstructFinished()) return false;
    if (IsNeedRoad() && !IsConnectedToGeneralRoad()) return false;
    return PlayerLevel() >= BuildingUnlockLevel();
}

// The signal comes after the assignment, so listeners that call `GetCitizenGift` get the new gift.
// A null gift removes the old one and is signalled too.
void MapBuilding::SetCitizenGift(std::shared_ptr<CitizenGift> gift) {
    jDebug->Log(fmt::format("SetCitizenGift: {}", gift ? "CitizenGift" : ""));
    _citizenGift = std::move(gift);
    CitizenGiftChanged.Dispatch();
}

void MapBuilding::InitFromPrototype(const IMapObject& prototype) {
    MMapObject::InitFromPrototype(prototype);
    // A prototype that is no building leaves the price and experience as they were.
    if (const auto* building = dynamic_cast<const IMapBuilding*>(&prototype)) {
        Price = building->Price;
        UserExpForConstruct = building->UserExpForConstruct;
    }
}

void MapBuilding::CopyMembersTo(MMapObject& copy) const {
    MMapObject::CopyMembersTo(copy);
    // The cast is unchecked: `copy` must really be a `MapBuilding`. Lock, product lists and gift
    // are not copied here.
    auto& building = static_cast<MapBuilding&>(copy);
    building.Price = Price;
    building.UserExpForConstruct = UserExpForConstruct;
}

// Returns false with nothing changed when there is no next level or an ordered upgrade is too
// dear. Otherwise the upgrade runs locally without waiting for the server's answer.
bool MapBuilding::UpgradeObject(int seconds) {
    // Must come before `++Level`, as the lookup starts from this object's present state: at level
    // 2 it has to find the data of level 3.
    const MapBuildingPtr next = jMapObjectsData->GetNextBuildingLevelData(*this);
    if (!next) return false;

    // The server starts a dwelling's upgrade by itself, when its last product is delivered.
    const bool isOrdered = MapObjectType() != MapObjectintTypes::DwellingHouse;
    // A level without a price skips the check, and the payment below as well. For a dwelling this
    // method neither checks, orders nor charges.
    if (isOrdered && next->Price && !Resources().IsEnoughtForBuy(*next->Price)) return false;

    ++Level;
    ObjectLevelId = next->ObjectLevelId;
    if (isOrdered) {
        jServerCommunicator->UpgradeMapObject(LazyMapId(*this), {this, &MapBuilding::OnUpgradeAccepted});
        if (next->Price) Resources().BuyItem(*next->Price);
    }
    // Runs for dwellings too, after level and level id are set, so the base class and the
    // listeners of the signal see the new level.
    MMapObject::UpgradeObject(seconds);
    jSignalOnMapBuildingsUpgradeStarted->Dispatch(As<IMapBuilding>());
    return true;
}

// Only announces the acceptance; it leaves `IsVerificated` and the level alone.
void MapBuilding::OnUpgradeAccepted() {
    jSignalOnMapBuildingUpgradeVerificated->Dispatch(As<IMapBuilding>());
}

void MapBuilding::SkipConstructionTimer() {
    // With no time left there is nothing to skip, so nothing is charged or sent.
    if (CurrentConstructTime() <= 0) return;

    // The price is taken once, so that the check, the charge, the analytics and the signals agree
    // even while the remaining time runs down. A balance of 5 covers a price of 5.
    const int price = jSkipIntervalsData->GetCurrencyForTime(CurrentConstructTime());
    if (Resources().HardCurrency() < price) return;

    jServerCommunicator->BuildingSkip(LazyMapId(*this), {});
    Resources().BuyHardCurrency(price);
    jKivoAnalytics->OnPlayerCurrenciesDecrease(CurencyType::Bucks, price, CurrenciesSpendingPlace::SkipBuilding,
                                               ObjectTypeID.ToString());
    jSignalOnActionWithCurrency->Dispatch(HardInfo{CurrencyConsumeActions::SkipBuilding, Price::Hard(price), Name()});

    // Set before finishing, so that code run by `FinishBuildingLocal` can already tell a skip from
    // a normal end.
    IsSkipped = true;
    FinishBuildingLocal();
    jSignalOnSkipBuilding->Dispatch({BalanceName, ObjectTypeID, Level, price});
}

// Asks the server to finalize the construction, then finishes it locally; the answer arrives in
// `BuildFinishVerified`.
void MapBuilding::FinishBuildingLocal() {
    jBuildingService->FinalizeMapObjectConstruction(As<IMapBuilding>(), {this, &MapBuilding::BuildFinishVerified});
    MMapObject::FinishBuildingLocal();
}

void MapBuilding::BuildFinishVerified(const SyncBuildingResponse& response) {
    // Merged before the base class handles the answer, so that it works on the server's values.
    ApplyServerCopy(response.Building);
    MMapObject::BuildFinishVerified(response);
}

void MapBuilding::VerifyBuilding() {
    // While a move is unconfirmed the flag is false, and the request is dropped with a warning.
    if (!IsVerificated) return jDebug->LogWarning("Building is verifying right now. Can't verify it twice.");
    jBuildingService->SyncBuilding(As<IMapBuilding>(), {this, &MapBuilding::OnBuildingVerified});
}

void MapBuilding::OnBuildingVerified(const SyncBuildingResponse& response) {
    // An exception from merging or from a listener of the sync signal is logged and goes no
    // further than this answer.
    try {
        ApplyServerCopy(response.Building);
    } catch (const std::exception& error) {
        Logging::LogException(error);
    }
}

void MapBuilding::MoveMapObject(Vec2i oldCell, Vec2i newCell) {
    MMapObject::MoveMapObject(oldCell, newCell);
    // Cleared until a server copy is merged, normally through `MoveMapObjectVerificated`.
    IsVerificated = false;
}

void MapBuilding::MoveMapObjectVerificated(const MoveMapObjectResponce& response) {
    ApplyServerCopy(response.MapObject);
    jSignalOnMovedMapObject->Dispatch(shared_from_this());
}

void MapBuilding::ApplyServerCopy(const MapObjectPtr& copy) {
    // Gives null both for a null copy and for an object that is no building. Either is logged, and
    // this object, `IsVerificated` included, stays unchanged.
    const auto model = std::dynamic_pointer_cast<IMapBuilding>(copy);
    if (!model) {
        return jDebug->LogError(fmt::format("SyncServerModel has failed due to incorrect model class type: {}",
                                            copy ? copy->ClassId().Name() : ""));
    }
    SyncServerModel(*model);
    // Listeners get the server's copy, not this object, which by now holds the merged values.
    jMapBuildingSyncSignal->Dispatch(model);
}

// Takes over just these fields. Level, price and position keep their local values.
void MapBuilding::SyncServerModel(const IMapBuilding& model) {
    IsVerificated = true;
    IsLocked = model.IsLocked;
    ProductsToUnlock = model.ProductsToUnlock;
    ProductsForUpgrade = model.ProductsForUpgrade;
    SetConnectedToGeneralRoad(model.IsConnectedToGeneralRoad());
}

}  // namespace tarvello
