#pragma once

#include <map>
#include <optional>
#include <set>
#include <vector>

namespace tarvello::server {

/// A finished building, in the sector of its type. For a type of the global map, and for a cell on which this type
/// stands already, it sets the level of the building that is there.
struct PreparedBuilding {
    int Type = 0;
    int X = 0;
    int Y = 0;
    int Level = 0;
    std::optional<int> Layout;
};

/// A straight road, both ends included.
struct PreparedRoad {
    int Sector = 1;
    int FromX = 0;
    int FromY = 0;
    int ToX = 0;
    int ToY = 0;
};

/// What a test wants to be different about a player. It costs and earns nothing; what is not set stays as it is.
struct PlayerSetup {
    std::optional<int> Level;
    std::optional<int> Experience;
    std::optional<int> Coins;
    std::optional<int> Premium;
    std::optional<int> Gold;
    std::optional<int> Gems;
    std::map<int, int> Products;

    std::optional<int> TutorialStep;
    std::set<int> HintsDone;
    bool LessonsDone = false;  // the tutorial and every hint
    bool DailyBonusTaken = false;

    bool QuestsDone = false;
    bool AchievementsDone = false;
    std::map<int, int> QuestStatuses;  // by quest, as the game numbers them; holds over `QuestsDone`
    bool AllLandBought = false;
    bool AllRepaired = false;
    std::vector<PreparedRoad> Roads;
    std::vector<PreparedBuilding> Buildings;
    std::map<int, int> StatusEffects;  // seconds, by the id of the effect
};

}  // namespace tarvello::server
