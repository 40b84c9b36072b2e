/*
 * Checks the building a request names, calls a food rule and answers with either the kitchen or
 * the feeding status. Viewing the kitchen, feeding and unlocking a slot pass the building check
 * before anything else happens; cooking names only a recipe and goes straight to its rule.
 */
#include "server/routes/Routes.h"
#include "server/rules/Food.h"
#include "server/wire/FoodJson.h"

namespace tarvello::server {
namespace {

void RequireNamedKitchen(Game& game, int mapId) {
    const BuildingKind kind = game.TypeOf(game.BuildingById(mapId)).Kind;
    Require(kind == BuildingKind::FoodSupply, Status::BadRequest, "That building is no food supply");
}

// Slot numbers arrive as text keys, so each is parsed back to an int. LastSlot is overwritten on
// every turn and ends as the slot listed last, not the highest: slots 3 then 1 leave it at 1.
Serving ReadMeals(const Json& meals) {
    Serving serving;
    for (const auto& [slot, meal] : meals.Members()) {
        serving.LastSlot = Json::Parse(slot).Int();
        serving.MealsBySlot[serving.LastSlot] = meal.Int();
    }
    return serving;
}

Json FoodStatus(Game& game, const Request&) {
    // Must precede the status, so that the answer includes the effects started here.
    StartFoodEffects(game);
    return FoodStatusJson(game);
}

Json Kitchen(Game& game, const Request& request) {
    RequireNamedKitchen(game, request.Int("id"));
    return KitchenJson(game);
}

Json Cooking(Game& game, const Request& request) {
    Cook(game, request.Int("recipe_id"));
    return KitchenJson(game);
}

Json Feeding(Game& game, const Request& request) {
    RequireNamedKitchen(game, request.Int("building_id"));
    Feed(game, request.Parsed("meals", ReadMeals));
    return FoodStatusJson(game);
}

Json UnlockSlot(Game& game, const Request& request) {
    RequireNamedKitchen(game, request.Int("building_id"));
    BuyFeedingSlot(game, request.Int("slot_id"));
    return KitchenJson(game);
}

}  // namespace

void AddFoodRoutes(Router& router) {
    router.Get("/v1/user/food-supply/status", FoodStatus);
    router.Get("/v1/game/food-supply/{id}", Kitchen);
    router.Post("/v1/user/food-supply/cooking", Cooking);
    router.Post("/v1/user/food-supply/feeding", Feeding);
    router.Post("/v1/user/food-supply/feeding/unlock-slot", UnlockSlot);
}

}  // namespace tarvello::server
