/*
 * Declares the service that tracks the city's food and sends the kitchen's requests. The getters
 * read values worked out at the last answer or timer tick, except the time left, which is taken
 * from the clock at each call. The zone pointers lead into the stored answer, so a caller should
 * fetch them again after FoodSupplyInfoChanged and not keep them.
 */
#pragma once

#include "core/time/ITimer.h"
#include "features/foodsupply/IFoodSupplyService.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IFoodSupplyBuilding;
class IGameConfigData;
class IGameManager;
class IKivoAnalytics;
class IPlayerExperience;
class IPlayerResources;
class IServerCommunicator;
class ITimerManager;
struct SignalBuildFinishVerificated;

/// Asks the server again at the end of each zone, since the city's effects change there.
class FoodSupplyService final : public IFoodSupplyService, public Injectable {
public:
    void Init() override;

    bool IsFoodSupplyUnlocked() const;
    // Both are needed: a kitchen that stands, and a level that has reached the config's unlock
    // level.
    bool IsFoodSupplyAvailable() const override { return _foodSupplyConstructed && IsFoodSupplyUnlocked(); }
    // Null until the first answer; later answers overwrite the same record in place.
    const FoodSupplyCityInfo* FoodSupplyInfo() const override { return _info ? &*_info : nullptr; }
    const FoodSupplyZoneSettings* CurrentZoneSettings() const override { return _currentZone; }
    const FoodSupplyZoneSettings* GetFoodSupplyZone(int zoneIndex) const override;
    int64_t CurrentZoneEndTime() const override { return _currentZoneEndTime; }
    int TotalFoodSupplyLeftTime() const override;
    int TotalFoodSupplyMaxTime() const override { return _maxTime; }
    float TotalFoodSupplyAmount() const override { return _amount; }
    // Exactly full does not count: with a maximum of 600 seconds, 600 left gives false and 601
    // gives true.
    bool IsFullQueue() const override { return TotalFoodSupplyLeftTime() > _maxTime; }
    const FoodSupplyProduct* GetProduct(Id_Product product) const override;

    void UpdateFoodSupply(Callback<> completed = {}) override;
    void UpdateFoodSupplyBuilding(Id_IMapObject building, DataReceived completed = {}) override;
    void CookFoodSupplyProduct(Id_IMapObject building, int recipeId, Callback<> completed) override;
    void FeedCitizens(Id_IMapObject building, const OrderedMap<int, int>& mealsBySlot, Callback<> fed) override;
    void UnlockFoodSupplySlot(Id_IMapObject building, int slotId, DataReceived completed) override;

private:
    // ByDuration sorts the recipes after storing them, while AsSent keeps the order of the answer.
    enum class RecipeOrder { AsSent, ByDuration };

    std::shared_ptr<IFoodSupplyBuilding> FindKitchen() const;
    void OnPlayerLevelChanged();
    void AwaitConstruction();
    void OnCityFoodSupplyDataLoaded(const FoodSupplyCityInfo& info);
    void CalculateCurrentZone();
    void SetEndTimeZoneTimer();
    void UpdateAmount();
    void Store(Id_IMapObject building, const FoodSupplyData& data, RecipeOrder order);

    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<IGameManager> jGameManager{this};
    Inject<IPlayerResources> jPlayerResources{this};
    Inject<IPlayerExperience> jPlayerExperience{this};
    Inject<IGameConfigData> jGameConfigData{this};
    Inject<ITimerManager> jTimerManager{this};
    Inject<IKivoAnalytics> jAnalytics{this};
    Inject<SignalBuildFinishVerificated> jSignalBuildFinishVerificated{this};

    std::optional<FoodSupplyCityInfo> _info;
    // Null before the first answer, and also when the food has run out and no zone has the index
    // 0. Whoever assigns the info must set this again.
    const FoodSupplyZoneSettings* _currentZone = nullptr;  // One of `_info`'s.
    // On the server's clock, and 0 when there is no current stretch to wait for.
    int64_t _currentZoneEndTime = 0;
    int _maxTime = 0;
    float _amount = 0;
    TimerRef _currentZoneEndTimer;
    // Held so that the wait can be cancelled, both when it is renewed and once the kitchen is
    // built.
    Subscription _awaitingConstruction;
    bool _foodSupplyConstructed = false;
};

}  // namespace tarvello
