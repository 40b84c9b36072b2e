/*
 * Runs the city's food supply, from cooking and serving meals to the effects that depend on how
 * much food is left. LastsUntil is the stored measure of food, and the ends of the zones are
 * worked out back from it. EnterZone swaps the effects after a feeding, when the kitchen is first
 * seen, and as FollowFood catches up with the time that has passed.
 */
#include "server/rules/Food.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "server/base/Find.h"
#include "server/base/Refusal.h"
#include "server/rules/Goals.h"
#include "server/rules/StatusEffects.h"
#include "server/rules/Wallet.h"

namespace tarvello::server {
namespace {

/// Hunger ends only with a meal.
constexpr Time Never = std::numeric_limits<std::int32_t>::max();

bool HasKitchen(const Game& game) {
    const int typeId = game.Tables.TypeOfKind(BuildingKind::FoodSupply).Id;
    const Building* kitchen = FindBy(game.State.Buildings, &Building::TypeId, typeId);
    // A kitchen that is being built or upgraded counts as none.
    return kitchen && !kitchen->WorkEndsAt;
}

void RequireKitchen(const Game& game) {
    Require(HasKitchen(game), Status::NotAvailable, "The city has no food supply");
}

const FeedingSlot& SlotById(const Game& game, int slotId) {
    const std::vector<FeedingSlot>& slots = game.Tables.Food.Slots;
    Require(slotId >= 1 && slotId <= std::ssize(slots), Status::NotFound, "There is no such slot");
    return slots[slotId - 1];
}

Time ZoneEnd(const Game& game, int zone) {
    // With food until 1000 and 600 seconds given for zone 2, that zone ends at 400.
    return zone == 0 ? Never : game.State.Food.LastsUntil - game.Tables.Food.SecondsOfZones(zone);
}

/// The effects of the zone before give way to those of the zone that the food is in at that moment.
void EnterZone(Game& game, Time at) {
    FoodState& food = game.State.Food;
    // The old effects must be ended before the set of their ids is emptied, since that set is how
    // they are found.
    for (ActiveEffect& effect : game.State.Effects) {
        if (food.Effects.contains(effect.Id)) effect.EndsAt = at;
    }
    EndEffectsDueBy(game, at);

    int zone = static_cast<int>(game.Tables.Food.Zones.size()) - 1;
    while (zone > 0 && ZoneEnd(game, zone) <= at) --zone;
    food.Zone = zone;
    food.Effects.clear();
    for (const int effectId : game.Tables.Food.Zones[zone].EffectIds) {
        food.Effects.insert(StartEffect(game, effectId, ZoneEnd(game, zone), at));
    }
}

}  // namespace

void FollowFood(Game& game) {
    // If zones end at 400 and 700 and the clock is at 800, both steps are taken. The reference
    // sees each change that EnterZone makes, and an unset zone compares as less than 0, so the
    // loop does not start.
    const std::optional<int>& zone = game.State.Food.Zone;
    while (zone > 0 && ZoneEnd(game, *zone) <= game.Now) EnterZone(game, ZoneEnd(game, *zone));
}

void StartFoodEffects(Game& game) {
    if (!game.State.Food.Zone && HasKitchen(game)) EnterZone(game, game.Now);
}

int FoodPercent(const Game& game) {
    const auto secondsLeft = static_cast<double>(game.State.Food.LastsUntil - game.ActedAt);
    return static_cast<int>(std::ceil(100 * secondsLeft / game.Tables.Food.FullSeconds()));
}

bool CanCook(const Game& game, const Product& product) {
    return product.FeedSeconds > 0 && product.FromLevel <= game.State.Level;
}

bool IsSlotOpen(const Game& game, int slotId) {
    return SlotById(game, slotId).FromLevel <= game.State.Level || game.State.Food.BoughtSlots.contains(slotId);
}

void Cook(Game& game, int recipeId) {
    RequireKitchen(game);
    const Product& meal = game.Tables.ProductById(recipeId);
    Require(CanCook(game, meal), Status::NotAvailable, "That cannot be cooked");

    Pay(game, {.Products = meal.Needs});
    Grant(game, {.Products = {{meal.Id, 1}}});
    CountTowardsGoals(game, ConditionKind::CookMeals);
}

void Feed(Game& game, const Serving& serving) {
    RequireKitchen(game);
    Require(!serving.MealsBySlot.empty(), Status::BadRequest, "There is nothing to serve");
    Moment<>& lastsUntil = game.State.Food.LastsUntil;
    // Refuses only when more than a full bar is left: with 1000 seconds as full and a slack of 5,
    // 1005 left still pass and 1006 do not.
    Require(game.IsDue(lastsUntil - game.Tables.Food.FullSeconds()), Status::WrongTime,
            "The city has more food than it can keep");

    int seconds = 0;
    for (const auto& [slotId, mealId] : serving.MealsBySlot) {
        const Product& meal = game.Tables.ProductById(mealId);
        Require(IsSlotOpen(game, slotId), Status::NotAvailable, "The slot is locked");
        Require(meal.FeedSeconds > 0, Status::BadRequest, "That is no meal");
        Pay(game, {.Products = {{mealId, 1}}});
        seconds += meal.FeedSeconds;
    }

    // Food that ran out earlier leaves no debt: at 1000, after an end at 900, 600 seconds of meals
    // times 1.5 last until 1900.
    lastsUntil =
        std::max<Time>(lastsUntil, game.Now) + std::lround(seconds * SlotById(game, serving.LastSlot).Multiplier);
    // Comes after the new end is set, because the zones are measured from it.
    EnterZone(game, game.Now);
    RaiseGoals(game, ConditionKind::FillFoodBar, FoodPercent(game));
}

void BuyFeedingSlot(Game& game, int slotId) {
    RequireKitchen(game);
    Require(!IsSlotOpen(game, slotId), Status::NotAvailable, "The slot is open already");
    Require(slotId == 1 || IsSlotOpen(game, slotId - 1), Status::NotAvailable, "The slot before it is still locked");
    Pay(game, {.Premium = SlotById(game, slotId).Premium});
    game.State.Food.BoughtSlots.insert(slotId);
}

}  // namespace tarvello::server
