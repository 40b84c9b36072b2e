/*
 * Reads the metro's numbers and its list of tracks, failing on the first value out of range.
 */
#include "server/balance/MetroRules.h"

#include "server/balance/Entry.h"

namespace tarvello::server {

MetroRules ReadMetroRules(const Entry& rules) {
    MetroRules metro{.ShuffleSeconds = rules["shuffle_time"].Int(1),
                     .WagonWorth = rules["wagon_worth"].Int(1),
                     .WagonWorthPerLevel = rules["wagon_worth_per_level"].Number(),
                     .MostPerWagon = rules["most_per_wagon"].Int(1),
                     .GoldPerWorth = rules["gold_per_worth"].Number(),
                     .LessonGold = rules["lesson_gold"].Int(1)};
    for (const Entry& row : rules["tracks"].Items()) {
        // Tracks stand in the order in which they open: after one from level 10 the next may start
        // at 10 but not at 9.
        const int earliest = metro.Tracks.empty() ? 0 : metro.Tracks.back().FromLevel;
        metro.Tracks.push_back({row["from"].Int(earliest), row["wagons"].Int(1), row["wait"].Int(1)});
    }
    rules.Require(!metro.Tracks.empty(), "there must be at least one track");
    return metro;
}

}  // namespace tarvello::server
