#pragma once

#include <optional>
#include <set>

#include "server/store/Moment.h"

namespace tarvello::server {

struct FoodState {
    Moment<> LastsUntil;
    std::optional<int> Zone;  // whose effects hold; none until the kitchen is built
    std::set<int> Effects;    // the ids of those active effects
    std::set<int> BoughtSlots;

    static void Describe(auto& self, auto field) {
        field("lasts_until", self.LastsUntil);
        field("zone", self.Zone);
        field("effects", self.Effects);
        field("bought_slots", self.BoughtSlots);
    }
    bool operator==(const FoodState&) const = default;
};

}  // namespace tarvello::server
