/*
 * Reads the food bar's zones and the feeding slots, and adds up the lengths of zones;
 * balance.Effects must be filled first, as the zones' effects are looked up there.
 */
#include "server/balance/FoodRules.h"

#include "server/balance/Balance.h"
#include "server/balance/Entry.h"
#include "server/base/Find.h"

namespace tarvello::server {

// A count of 0 gives 0; one beyond the number of zones makes at() throw. Zones of 60 and 120
// seconds give 180 for a count of 2.
int FoodRules::SecondsOfZones(int count) const {
    int seconds = 0;
    for (int zone = 0; zone < count; ++zone) seconds += Zones.at(zone).Seconds;
    return seconds;
}

FoodRules ReadFoodRules(const Entry& rules, const Balance& balance) {
    FoodRules food;
    for (const Entry& row : rules["zones"].Items()) {
        FoodZone& zone = food.Zones.emplace_back(FoodZone{row["time"].Int(1)});
        for (const Entry& effect : row["effects"].Items()) {
            effect.Require(FindBy(balance.Effects, &StatusEffect::Id, effect.Int()), "there is no such effect");
            zone.EffectIds.push_back(effect.Int());
        }
    }
    for (const Entry& row : rules["slots"].Items()) {
        const int from = row.IntOr("from", 0);
        // A slot open from level 0 has no price, so "premium" is not read for it and would be
        // rejected as an unread key.
        food.Slots.push_back({row["multiplier"].Number(), from, from > 0 ? row["premium"].Int(1) : 0});
    }
    rules.Require(!food.Zones.empty() && !food.Slots.empty(), "there must be a zone and a slot");
    return food;
}

}  // namespace tarvello::server
