/*
 * Keeps the city's food state and the kitchen's data in step with the server. Answers about the
 * city go through OnCityFoodSupplyDataLoaded, which stores them, works out the current zone and
 * starts a timer to the zone's end, where the next request is sent. Answers about the building go
 * through Store, which replaces the kitchen's record. Cooking, feeding and unlocking a slot also
 * adjust the player's resources around their requests. Until the unlock level is reached, the
 * service only listens for levels.
 */
#include "features/foodsupply/FoodSupplyService.h"

#include "core/game/IKivoAnalytics.h"
#include "core/time/ITimerManager.h"
#include "features/IGameConfigData.h"
#include "features/foodsupply/IFoodSupplyBuilding.h"
#include "model/city/IGameManager.h"
#include "model/objects/MapObjectSignals.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerResources.h"
#include "net/IServerCommunicator.h"
#include "platform/values/Find.h"
#include "platform/values/Format.h"

namespace tarvello {

void FoodSupplyService::Init() {
    jPlayerExperience->LevelChanged.AddListener(_untilDisposed, this, &FoodSupplyService::OnPlayerLevelChanged);
    // Below the unlock level nothing is requested; OnPlayerLevelChanged takes up the work when the
    // level is reached.
    if (!IsFoodSupplyUnlocked()) return;

    UpdateFoodSupply();
    const auto kitchen = FindKitchen();
    _foodSupplyConstructed = kitchen && kitchen->IsConstructed();
    if (!_foodSupplyConstructed) AwaitConstruction();
}

bool FoodSupplyService::IsFoodSupplyUnlocked() const {
    return jPlayerExperience->CurrentLevel >= jGameConfigData->FoodSupplyConfig.UnlockLevel;
}

const FoodSupplyZoneSettings* FoodSupplyService::GetFoodSupplyZone(int zoneIndex) const {
    return _info ? FindBy(_info->ZonesSettings, &FoodSupplyZoneSettings::ZoneIndex, zoneIndex) : nullptr;
}

int FoodSupplyService::TotalFoodSupplyLeftTime() const {
    // An end time of 0 means no food, and without this check it would give the whole clock as a
    // negative number. A real end that has passed does go below zero: an end of 1000 at clock 1100
    // gives -100.
    if (!_info || _info->TotalFoodSupplyEndTime == 0) return 0;
    return SaturatingCast<int>(_info->TotalFoodSupplyEndTime - jTimerManager->CurrentUTC());
}

const FoodSupplyProduct* FoodSupplyService::GetProduct(Id_Product product) const {
    return jGameConfigData->FoodSupplyConfig.GetProduct(product);
}

void FoodSupplyService::UpdateFoodSupply(Callback<> completed) {
    const auto onAnswer = [this, completed](const FoodSupplyCityInfo& info) {
        // The new state is stored before the caller's callback runs, so the callback can read it
        // from the service.
        OnCityFoodSupplyDataLoaded(info);
        completed();
    };
    jServerCommunicator->GetFoodSupply({this, onAnswer});
}

void FoodSupplyService::UpdateFoodSupplyBuilding(Id_IMapObject building, DataReceived completed) {
    const auto onAnswer = [this, building, completed](const FoodSupplyData& data) {
        Store(building, data, RecipeOrder::ByDuration);
        completed(data);
    };
    jServerCommunicator->UpdateFoodSupplyBuilding(building, {this, onAnswer});
}

void FoodSupplyService::CookFoodSupplyProduct(Id_IMapObject building, int recipeId, Callback<> completed) {
    const auto kitchen = jGameManager->FindMapObjectById<IFoodSupplyBuilding>(building);
    const FoodSupplyProductRecipe* found =
        kitchen && kitchen->FoodSupplyData ? kitchen->FoodSupplyData->FindProduct(recipeId) : nullptr;
    if (!found) throw std::invalid_argument(Format("The food supply {0} has no recipe {1}", building, recipeId));

    // The callback needs its own copy: Store replaces the kitchen's record, which may free the
    // recipe that found points to before its products are removed.
    const FoodSupplyProductRecipe recipe = *found;
    const auto onAnswer = [this, building, recipe, completed](const FoodSupplyData& data) {
        jAnalytics->FoodSupplyCook(std::to_string(recipe.RecipeId), std::to_string(recipe.Id.Value));
        FoodSupplyProductCooked.Dispatch(recipe.RecipeId);
        Store(building, data, RecipeOrder::ByDuration);
        jPlayerResources->RemoveProducts(recipe.Products);
        completed();
    };
    jServerCommunicator->CookFoodSupplyProducts(recipeId, {this, onAnswer});
    jPlayerResources->AddProduct(recipe.Id, 1);
}

void FoodSupplyService::FeedCitizens(Id_IMapObject building, const OrderedMap<int, int>& mealsBySlot, Callback<> fed) {
    // Counted before the meals are taken out, so the analytics report the stock as it was before
    // feeding.
    const int kindsHeld = jPlayerResources->GetProductsTypesCount();
    const int portions = static_cast<int>(mealsBySlot.size());
    // Each slot takes one portion, so two slots with the same meal remove two of it and count as
    // two portions.
    for (const auto& [slot, meal] : mealsBySlot) jPlayerResources->RemoveProduct(Id_Product{meal}, 1);

    const auto onAnswer = [this, kindsHeld, portions, fed](const FoodSupplyCityInfo& info) {
        OnCityFoodSupplyDataLoaded(info);
        fed();
        jAnalytics->FoodSupplyFeed(kindsHeld, portions, _amount);
    };
    jServerCommunicator->FoodSupplyFeedingProducts(building, mealsBySlot, {this, onAnswer});
}

void FoodSupplyService::UnlockFoodSupplySlot(Id_IMapObject building, int slotId, DataReceived completed) {
    const auto kitchen = jGameManager->FindMapObjectById<IFoodSupplyBuilding>(building);
    const auto* locked = kitchen && kitchen->FoodSupplyData
                             ? FindBy(kitchen->FoodSupplyData->FeedingSlots, &FoodSupplyFeedingSlot::Id, slotId)
                             : nullptr;
    // Only the number is kept for the callback, not the slot. The same amount is then taken off
    // the owed sum again, whatever price the answer carries.
    const int owed = locked ? locked->UnlockPrice.HardPrice : 0;
    jPlayerResources->OwedHardCurrency += owed;

    const auto onAnswer = [this, building, slotId, owed, completed](const FoodSupplyData& data) {
        jPlayerResources->OwedHardCurrency -= owed;
        jAnalytics->UnlockSlotEvent("FoodSupply", slotId, "main");
        Store(building, data, RecipeOrder::AsSent);
        if (const FoodSupplyFeedingSlot* slot = FindBy(data.FeedingSlots, &FoodSupplyFeedingSlot::Id, slotId)) {
            jPlayerResources->BuyHardCurrency(slot->UnlockPrice.HardPrice);
        }
        completed(data);
    };
    jServerCommunicator->UnlockFoodSupplySlot(building, slotId, {this, onAnswer});
}

std::shared_ptr<IFoodSupplyBuilding> FoodSupplyService::FindKitchen() const {
    return jGameManager->FindMapObjectByType<IFoodSupplyBuilding>(MapObjectintTypes::FoodSupply);
}

void FoodSupplyService::OnPlayerLevelChanged() {
    if (!IsFoodSupplyUnlocked()) return;
    UpdateFoodSupply();
    const auto kitchen = FindKitchen();
    // An existing kitchen is asked for its data again, since a level can change its slots. Without
    // one, the service waits for it to be built.
    kitchen ? UpdateFoodSupplyBuilding(kitchen->MapID) : AwaitConstruction();
}

void FoodSupplyService::AwaitConstruction() {
    // This can run at several levels before the kitchen is built. Dropping the earlier
    // subscription keeps a single listener.
    _awaitingConstruction.Cancel();
    _awaitingConstruction =
        jSignalBuildFinishVerificated->AddListener(_untilDisposed, [this](const MapObjectPtr& object) {
            // The signal comes for other buildings too, so those are passed over and the wait goes
            // on.
            if (object->MapObjectType() != MapObjectintTypes::FoodSupply) return;
            _foodSupplyConstructed = true;
            _awaitingConstruction.Cancel();
            UpdateFoodSupply();
        });
}

void FoodSupplyService::OnCityFoodSupplyDataLoaded(const FoodSupplyCityInfo& info) {
    // Replacing the record can leave the current zone pointing into freed memory. The zone must
    // therefore be worked out before any listener is told.
    _info = info;
    CalculateCurrentZone();
    FoodSupplyInfoChanged.Dispatch();
}

// The zones are listed from the emptiest to the fullest. A boundary belongs to the emptier one.
void FoodSupplyService::CalculateCurrentZone() {
    const std::vector<FoodSupplyZoneSettings>& zones = _info->ZonesSettings;
    const int64_t left = _info->TotalFoodSupplyEndTime - jTimerManager->CurrentUTC();
    // Adds up the zones that come before the given one. With zones of 100, 200 and 300 seconds,
    // the third gives 300, and the position past the last gives the full 600.
    const auto secondsBefore = [&](const FoodSupplyZoneSettings* end) {
        int64_t seconds = 0;
        for (const FoodSupplyZoneSettings& zone : std::span(zones.data(), end)) seconds += zone.TotalDuration;
        return seconds;
    };
    _maxTime = SaturatingCast<int>(secondsBefore(zones.data() + zones.size()));

    if (left < 0 || _maxTime <= 0) {
        // Looked up by the index 0, not by position, so the result is null when the server sent no
        // such zone.
        _currentZone = GetFoodSupplyZone(0);
        _currentZoneEndTime = 0;
        return UpdateAmount();  // No timer may be running that would.
    }

    // With zones of 100, 200 and 300 seconds and 250 left, the first reaches only 100 and the
    // second reaches 300, so the second is current. With exactly 100 left it is the first.
    const auto holdsTheRest = [&](const auto& zone) { return secondsBefore(&zone) + zone.TotalDuration >= left; };
    const auto zone = std::ranges::find_if(zones, holdsTheRest);
    // More food than the bar holds, such as 700 seconds against 600, fits no zone, and the one
    // with the highest index is taken. The list cannot be empty here, since the total is above 0.
    _currentZone = zone != zones.end() ? &*zone
                                       : &*std::ranges::max_element(zones.rbegin(), zones.rend(), {},
                                                                    &FoodSupplyZoneSettings::ZoneIndex);
    // A zone ends when only the emptier ones are left. With an end at 10000 and 100 seconds before
    // the current zone, it ends at 9900, when 100 seconds remain.
    _currentZoneEndTime = _info->TotalFoodSupplyEndTime - secondsBefore(_currentZone);
    SetEndTimeZoneTimer();
}

void FoodSupplyService::SetEndTimeZoneTimer() {
    // A new answer can come while the old zone's timer still runs. Without the cancel, that timer
    // would send its own request as well.
    CancelAndReset(_currentZoneEndTimer);
    _currentZoneEndTimer =
        jTimerManager->StartServerTimer(_currentZoneEndTime, {_untilDisposed, [this] { UpdateFoodSupply(); }},
                                        {_untilDisposed, this, &FoodSupplyService::UpdateAmount});
}

void FoodSupplyService::UpdateAmount() {
    // The share of the bar that is filled: 250 seconds left of 600 give about 0.42.
    _amount = InverseLerp(0, static_cast<float>(_maxTime), static_cast<float>(TotalFoodSupplyLeftTime()));
    FoodSupplyAmountChanged.Dispatch(_amount);
}

void FoodSupplyService::Store(Id_IMapObject building, const FoodSupplyData& data, RecipeOrder order) {
    const auto kitchen = jGameManager->FindMapObjectById<IFoodSupplyBuilding>(building);
    // The building may have left the map while the request was under way; its answer is then
    // dropped.
    if (!kitchen) return;
    // A new record is made and the old one is not written to, so a reference into the old record
    // must not be kept across an answer.
    kitchen->FoodSupplyData = std::make_shared<FoodSupplyData>(data);
    if (order == RecipeOrder::ByDuration) kitchen->SortAvailableProducts();
}

}  // namespace tarvello
