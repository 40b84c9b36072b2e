#pragma once

#include <map>
#include <optional>
#include <vector>

#include "server/store/Moment.h"

namespace tarvello::server {

/// The restaurant's game that was dealt last, until it is finished.
struct BurgerGame {
    int ModeLevel = 0;
    std::vector<std::vector<int>> Burgers;  // the ingredients of each, bottom up; its id is its place, from 1
    std::map<int, int> OpponentSeconds;     // by the size of the burger
    std::optional<Moment<>> StartedAt;

    static void Describe(auto& self, auto field) {
        field("mode", self.ModeLevel);
        field("burgers", self.Burgers);
        field("opponent_seconds", self.OpponentSeconds);
        field("started_at", self.StartedAt);
    }
    bool operator==(const BurgerGame&) const = default;
};

}  // namespace tarvello::server
