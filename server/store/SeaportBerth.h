#pragma once

#include <map>

#include "server/store/Moment.h"

namespace tarvello::server {

/// A position of the seaport's desk, with the order that it holds now.
struct SeaportBerth {
    int OrderId = 0;
    std::map<int, int> Needs;
    std::map<int, int> Materials;
    int Coins = 0;
    int Experience = 0;
    bool IsLesson = false;
    Moment<> WaitEndsAt;
    int FreeSkips = 0;
    std::int64_t FreeSkipsDay = 0;  // for which they were given

    static void Describe(auto& self, auto field) {
        field("id", self.OrderId);
        field("needs", self.Needs);
        field("materials", self.Materials);
        field("coins", self.Coins);
        field("experience", self.Experience);
        field("lesson", self.IsLesson);
        field("wait_ends_at", self.WaitEndsAt);
        field("free_skips", self.FreeSkips);
        field("free_skips_day", self.FreeSkipsDay);
    }

    bool operator==(const SeaportBerth&) const = default;
};

}  // namespace tarvello::server
