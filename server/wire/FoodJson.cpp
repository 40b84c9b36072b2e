/*
 * Writes what concerns food as JSON: the recipes and feeding slots of the kitchen, and the zones
 * with the end of the food. Most of it comes from the balance tables, while the rules decide which
 * meals can be cooked and which slots are open.
 */
#include "server/wire/FoodJson.h"

#include "server/rules/Food.h"
#include "server/wire/GoodsJson.h"

namespace tarvello::server {

Json KitchenJson(const Game& game) {
    Json::Array recipes;
    for (const Product& meal : game.Tables.Products) {
        if (!CanCook(game, meal)) continue;
        const Json ingredients = ArrayOf(meal.Needs, [](const ProductCount& need) {
            return Json::Object{{"product_id", need.ProductId}, {"product_count", need.Count}};
        });
        recipes.emplace_back(Json::Object{{"recipe_id", meal.Id}, {"id", meal.Id}, {"products", ingredients}});
    }

    // A slot's id is its place in the table, counted from 1. It is raised first, since
    // `IsSlotOpen` is asked with the same number.
    int id = 0;
    const Json slots = ArrayOf(game.Tables.Food.Slots, [&](const FeedingSlot& slot) {
        ++id;
        return Json::Object{{"id", id},
                            {"time_multiplier", slot.Multiplier},
                            {"is_locked", !IsSlotOpen(game, id)},
                            {"unlock_price", PriceJson({.Premium = slot.Premium})},
                            {"unlock_level", slot.FromLevel}};
    });
    return Json::Object{{"available_products", recipes}, {"feeding_slots", slots}};
}

Json FoodStatusJson(const Game& game) {
    // Zones count from 0, unlike the slots.
    int index = 0;
    const Json zones = ArrayOf(game.Tables.Food.Zones, [&](const FoodZone& zone) {
        return Json::Object{
            {"zone_index", index++}, {"effects", ArrayOf(zone.EffectIds)}, {"total_duration", zone.Seconds}};
    });
    return Json::Object{{"zones", zones},
                        {"max_food_supply_time", game.Tables.Food.FullSeconds()},
                        {"end_effect_time", Time{game.State.Food.LastsUntil}}};
}

}  // namespace tarvello::server
