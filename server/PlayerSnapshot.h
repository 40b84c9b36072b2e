#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

namespace tarvello::server {

/// A product that is being made or waits to be collected. A field's crop is its one job, in slot 1.
struct JobSnapshot {
    int Id = 0;
    int Slot = 0;
    int Product = 0;
    int Amount = 0;
    int SecondsLeft = 0;

    bool operator==(const JobSnapshot&) const = default;
};

struct BuildingSnapshot {
    int MapId = 0;
    int Type = 0;
    int Level = 0;
    int Sector = 0;
    int X = 0;
    int Y = 0;
    int BuildSecondsLeft = -1;  // 0 when the work is over but the game has not asked yet, -1 after that
    bool Broken = false;
    bool OnRoad = false;
    bool Powered = false;
    int Layout = 0;
    int OpenSlots = 0;
    std::vector<JobSnapshot> Jobs;

    bool operator==(const BuildingSnapshot&) const = default;
};

/// What the server knows of a player, in plain numbers that a test can hold against the game's.
struct PlayerSnapshot {
    int Id = 0;
    std::string DeviceId;
    std::string CityName;
    int Level = 0;
    int Experience = 0;
    int Coins = 0;
    int Premium = 0;
    int Gold = 0;
    int Gems = 0;
    std::map<int, int> Products;  // never with a count of 0
    int TutorialStep = 0;
    std::set<int> HintsDone;
    int Happiness = 0;
    int Taxes = 0;
    std::set<int> LockedLand;
    std::vector<BuildingSnapshot> Buildings;  // roads too, oldest first

    bool operator==(const PlayerSnapshot&) const = default;
};

}  // namespace tarvello::server
