#pragma once

#include <vector>

namespace tarvello::server {

class Entry;

/// One place of the metro's desk.
struct MetroTrack {
    int FromLevel = 0;
    int Wagons = 0;
    int WaitSeconds = 0;  // between one train and the next
};

/// What goods are worth is their price in premium currency.
struct MetroRules {
    int ShuffleSeconds = 0;
    int WagonWorth = 0;  // of an average order, at level 0
    double WagonWorthPerLevel = 0;
    int MostPerWagon = 0;
    double GoldPerWorth = 0;
    int LessonGold = 0;
    std::vector<MetroTrack> Tracks;
};

MetroRules ReadMetroRules(const Entry& rules);

}  // namespace tarvello::server
