#pragma once

#include <algorithm>
#include <random>

#include "server/balance/Balance.h"
#include "server/base/Refusal.h"
#include "server/store/Player.h"

namespace tarvello::server {

using Dice = std::mt19937;

/// One player at one moment: what every rule works on. A rule checks first and then acts.
class Game {
public:
    /// How far the game's clock may differ from the server's before its word counts for nothing.
    static constexpr int ClockSlack = 5;

    Game(const Balance& tables, Player& state, Dice& dice, Time now, std::optional<Time> sentAt = {});

    const Balance& Tables;
    Player& State;
    const Time Now;
    /// When the player acted, by the game's clock. Timers start and skips are priced at this time, so that both sides
    /// count the same seconds.
    const Time ActedAt;

    bool IsDue(double end) const { return end <= Now + ClockSlack; }
    /// By the game's clock, rounded up.
    int SecondsUntil(double end) const;
    /// Of the whole seconds that are left.
    int SkipPrice(double end) const;

    /// Both ends included.
    int Between(int least, int most) { return std::uniform_int_distribution{least, most}(_dice); }

    /// That many different ones, or all that there are.
    template <class T>
    std::vector<T> Draw(std::vector<T> choices, int count) {
        std::ranges::shuffle(choices, _dice);
        choices.resize(std::min<size_t>(choices.size(), count));
        return choices;
    }

    /// Any one of a list that is not empty.
    auto& Pick(auto& choices) { return choices[std::uniform_int_distribution<size_t>{0, choices.size() - 1}(_dice)]; }
    int NewId() { return ++State.LastId; }
    void RequireLevel(int level) const;

    Building& BuildingById(int mapId);
    const BuildingType& TypeOf(const Building& building) const { return Tables.TypeById(building.TypeId); }
    const BuildingLevel& LevelOf(const Building& building) const { return TypeOf(building).Level(building.Level); }
    /// While a building is upgraded it still works as the level before.
    const BuildingLevel& WorkingLevelOf(const Building& building) const;
    const Building& CityHall() const;

private:
    Dice& _dice;
};

}  // namespace tarvello::server
