#pragma once

#include "core/framework/IGameService.h"
#include "features/foodsupply/FoodSupplyConfig.h"
#include "features/foodsupply/FoodSupplyData.h"
#include "platform/object/Signal.h"

namespace tarvello {

/// Nothing dispatches it.
struct FoodSupplyChangedSignal : Signal<const FoodSupplyCityInfo&> {};

/// Cooks meals, feeds them to the city, and follows how long the food lasts.
class IFoodSupplyService : public IGameService {
public:
    using DataReceived = Callback<const FoodSupplyData&>;

    /// It is unlocked, and its building stands.
    virtual bool IsFoodSupplyAvailable() const = 0;

    /// Null until the server has first answered.
    virtual const FoodSupplyCityInfo* FoodSupplyInfo() const = 0;
    virtual const FoodSupplyZoneSettings* CurrentZoneSettings() const = 0;
    virtual const FoodSupplyZoneSettings* GetFoodSupplyZone(int zoneIndex) const = 0;
    virtual int64_t CurrentZoneEndTime() const = 0;

    /// In seconds; negative once the food has run out.
    virtual int TotalFoodSupplyLeftTime() const = 0;
    virtual int TotalFoodSupplyMaxTime() const = 0;
    virtual float TotalFoodSupplyAmount() const = 0;
    virtual bool IsFullQueue() const = 0;

    /// Null, with an error, for a product that is no meal.
    virtual const FoodSupplyProduct* GetProduct(Id_Product product) const = 0;

    virtual void UpdateFoodSupply(Callback<> completed = {}) = 0;
    virtual void UpdateFoodSupplyBuilding(Id_IMapObject building, DataReceived completed = {}) = 0;
    virtual void CookFoodSupplyProduct(Id_IMapObject building, int recipeId, Callback<> completed = {}) = 0;
    virtual void FeedCitizens(Id_IMapObject building, const OrderedMap<int, int>& mealsBySlot, Callback<> fed = {}) = 0;
    virtual void UnlockFoodSupplySlot(Id_IMapObject building, int slotId, DataReceived completed = {}) = 0;

    Signal<> FoodSupplyInfoChanged;
    Signal<int> FoodSupplyProductCooked;  ///< With the recipe's id.
    Signal<float> FoodSupplyAmountChanged;
};

}  // namespace tarvello
