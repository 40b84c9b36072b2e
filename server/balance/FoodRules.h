#pragma once

#include <vector>

namespace tarvello::server {

class Entry;
struct Balance;

/// A stretch of the food bar, with the status effects that hold while the food lasts that long.
struct FoodZone {
    int Seconds = 0;
    std::vector<int> EffectIds;
};

/// It opens by itself at a level, or earlier for premium currency.
struct FeedingSlot {
    double Multiplier = 1;
    int FromLevel = 0;
    int Premium = 0;
};

struct FoodRules {
    std::vector<FoodZone> Zones;  // the emptiest first
    std::vector<FeedingSlot> Slots;

    /// The length of the first `count` zones.
    int SecondsOfZones(int count) const;
    int FullSeconds() const { return SecondsOfZones(static_cast<int>(Zones.size())); }
};

FoodRules ReadFoodRules(const Entry& rules, const Balance& balance);

}  // namespace tarvello::server
