/*
 * Sends the food supply requests: status, cooking, feeding, unlocking a slot and loading an order
 * or a building. GetFoodSupply and FoodSupplyFeedingProducts answer with FoodSupplyCityInfo, the
 * others with FoodSupplyData.
 */
#include "features/foodsupply/FoodSupplyData.h"
#include "requests/ServerCommunicator.h"

namespace tarvello {

void ServerCommunicator::GetFoodSupply(Answer<FoodSupplyCityInfo> callback) {
    Get("/v1/user/food-supply/status").Async(callback);
}

void ServerCommunicator::CookFoodSupplyProducts(int recipeId, Answer<FoodSupplyData> callback) {
    Post("/v1/user/food-supply/cooking").Field("recipe_id", recipeId).Async(callback);
}

void ServerCommunicator::FoodSupplyFeedingProducts(Id_IMapObject building, const OrderedMap<int, int>& mealsBySlot,
                                                   Answer<FoodSupplyCityInfo> callback) {
    // The whole map goes out as one string field, so a single request and a single callback cover
    // all its slots. An empty map is sent as well.
    Post("/v1/user/food-supply/feeding")
        .Field("building_id", building)
        .Field("meals", IStringSerializer::Serialize(mealsBySlot))
        .Async(callback);
}

void ServerCommunicator::UnlockFoodSupplySlot(Id_IMapObject building, int slotId, Answer<FoodSupplyData> callback) {
    Post("/v1/user/food-supply/feeding/unlock-slot")
        .Field("building_id", building)
        .Field("slot_id", slotId)
        .Async(callback);
}

void ServerCommunicator::LoadFoodSupplyOrder(int recipeId, Answer<FoodSupplyData> callback) {
    // This path is spelled with an underscore, while UpdateFoodSupplyBuilding uses a hyphen, so
    // the two cannot share one constant.
    Post("/v1/game/food_supply").Field("recipe_id", recipeId).Async(callback);
}

void ServerCommunicator::UpdateFoodSupplyBuilding(Id_IMapObject building, Answer<FoodSupplyData> callback) {
    Get("/v1/game/food-supply/{}", building).Async(callback);
}

}  // namespace tarvello
