#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "server/balance/BuildingType.h"
#include "server/base/Grid.h"
#include "server/store/BazaarState.h"
#include "server/store/BurgerGame.h"
#include "server/store/FoodState.h"
#include "server/store/MetroState.h"
#include "server/store/Moment.h"
#include "server/store/SeaportBerth.h"

// Everything that is stored about a player. A field that `Describe` gains later starts with its default value in the
// players stored before.

namespace tarvello::server {

constexpr int SecondsPerDay = 86400;

/// A product in the making, or made and not yet collected. A field's crop is its one job.
struct Job {
    int Id = 0;
    int Slot = 0;
    int ProductId = 0;
    int Amount = 0;
    int Seconds = 0;        // before the status effects, and without the wait in a factory's queue
    Moment<double> EndsAt;  // an effect makes fractions of a second, which add up along a queue
    double MovedUp = 0;     // by how much sooner it ends than the game reckons

    static void Describe(auto& self, auto field) {
        field("id", self.Id);
        field("slot", self.Slot);
        field("product", self.ProductId);
        field("amount", self.Amount);
        field("seconds", self.Seconds);
        field("ends_at", self.EndsAt);
        field("moved_up", self.MovedUp);
    }
    bool operator==(const Job&) const = default;
};

struct Building {
    int MapId = 0;
    int TypeId = 0;
    int Level = 0;  // it rises when an upgrade starts
    SectorId Sector = SectorId::Global;
    Cell At;
    std::optional<Moment<>> WorkEndsAt;  // set until the game has asked about the finished construction or upgrade
    bool Broken = false;
    AreaLayout Layout = AreaLayout::None;
    int OpenSlots = 0;
    std::set<int> LoadedProducts;  // of those that the next level needs
    std::vector<Job> Jobs;         // oldest first

    static void Describe(auto& self, auto field) {
        field("id", self.MapId);
        field("type", self.TypeId);
        field("level", self.Level);
        field("sector", self.Sector);
        field("x", self.At.X);
        field("y", self.At.Y);
        field("work_ends_at", self.WorkEndsAt);
        field("broken", self.Broken);
        field("layout", self.Layout);
        field("open_slots", self.OpenSlots);
        field("loaded", self.LoadedProducts);
        field("jobs", self.Jobs);
    }
    bool operator==(const Building&) const = default;
};

/// The city hall's till as it stood at `Since`; from then on it fills evenly.
struct Till {
    Moment<> Since;
    std::int64_t Shares = 0;  // a coin is as many shares as an hour has seconds
    int CoinsPerHour = 0;
    int SecondsFilled = 0;
    int SecondsToFill = 0;

    static void Describe(auto& self, auto field) {
        field("since", self.Since);
        field("shares", self.Shares);
        field("per_hour", self.CoinsPerHour);
        field("seconds_filled", self.SecondsFilled);
        field("seconds_to_fill", self.SecondsToFill);
    }
    bool operator==(const Till&) const = default;
};

struct ActiveEffect {
    int Id = 0;
    int EffectId = 0;
    Moment<> EndsAt;

    static void Describe(auto& self, auto field) {
        field("id", self.Id);
        field("effect", self.EffectId);
        field("ends_at", self.EndsAt);
    }
    bool operator==(const ActiveEffect&) const = default;
};

/// What the citizens of a dwelling offer, until it is claimed.
struct CitizenGift {
    int Id = 0;
    int MapId = 0;
    int Coins = 0;
    int Premium = 0;
    int Gold = 0;

    static void Describe(auto& self, auto field) {
        field("id", self.Id);
        field("building", self.MapId);
        field("coins", self.Coins);
        field("premium", self.Premium);
        field("gold", self.Gold);
    }
    bool operator==(const CitizenGift&) const = default;
};

enum class QuestStatus {
    Locked = 1,  // never stored
    Available = 2,
    Running = 3,
    Achieved = 4,
    Collected = 5,
};

struct Player {
    int Id = 0;  // also the id of the city
    std::string DeviceId;
    std::string Token;
    Moment<> RegisteredAt;
    Moment<> SavedAt;
    std::string FacebookId;  // empty until an account is bound

    int Level = 0;
    int Experience = 0;
    int Coins = 0;
    int Premium = 0;
    int Gold = 0;
    int Gems = 0;
    std::map<int, int> Products;

    std::string CityName;
    std::vector<Building> Buildings;  // roads too, oldest first
    std::set<int> BoughtLand;
    Till Taxes;
    std::vector<ActiveEffect> Effects;
    std::map<int, int> Produced;
    std::vector<SeaportBerth> Seaport;  // by position
    int LastId = 1000;                  // of buildings, jobs and effects; the ids below are for the start city to fix

    BazaarState Bazaar;
    std::optional<BurgerGame> Burgers;
    Moment<> EnergyFullAt;                     // the restaurant's
    std::optional<int> UnclaimedPrize;         // its place on the casino's wheel
    std::optional<int> UnclaimedCinemaReward;  // its place in the balance

    int TutorialStep = 1;
    std::set<int> HintsDone;
    std::map<int, QuestStatus> Quests;
    std::map<int, int> GoalProgress;  // by the id of the condition
    std::map<int, int> GoalsEver;     // the same, counted before the quest starts, too
    std::set<int> AchievementsReached;
    std::set<int> AchievementsTaken;
    int BonusDay = 0;
    Moment<> BonusTakenAt;
    std::map<int, int> VideosWatched;  // by placement
    Time VideosCountedSince = 0;       // the midnight before, which no clock moves
    std::vector<CitizenGift> Gifts;
    Moment<> NextGiftAt;

    MetroState Metro;
    FoodState Food;
    bool Restored = false;  // from the copy, of which the next login tells him

    static void Describe(auto& self, auto field) {
        field("id", self.Id);
        field("device_id", self.DeviceId);
        field("token", self.Token);
        field("registered_at", self.RegisteredAt);
        field("saved_at", self.SavedAt);
        field("facebook_id", self.FacebookId);
        field("level", self.Level);
        field("experience", self.Experience);
        field("coins", self.Coins);
        field("premium", self.Premium);
        field("gold", self.Gold);
        field("gems", self.Gems);
        field("products", self.Products);
        field("city_name", self.CityName);
        field("buildings", self.Buildings);
        field("bought_land", self.BoughtLand);
        field("taxes", self.Taxes);
        field("effects", self.Effects);
        field("produced", self.Produced);
        field("seaport", self.Seaport);
        field("last_id", self.LastId);
        field("bazaar", self.Bazaar);
        field("burger_game", self.Burgers);
        field("energy_full_at", self.EnergyFullAt);
        field("unclaimed_prize", self.UnclaimedPrize);
        field("unclaimed_cinema_reward", self.UnclaimedCinemaReward);
        field("tutorial_step", self.TutorialStep);
        field("hints_done", self.HintsDone);
        field("quests", self.Quests);
        field("goal_progress", self.GoalProgress);
        field("goals_ever", self.GoalsEver);
        field("achievements_reached", self.AchievementsReached);
        field("achievements_taken", self.AchievementsTaken);
        field("bonus_day", self.BonusDay);
        field("bonus_taken_at", self.BonusTakenAt);
        field("videos_watched", self.VideosWatched);
        field("videos_counted_since", self.VideosCountedSince);
        field("gifts", self.Gifts);
        field("next_gift_at", self.NextGiftAt);
        field("metro", self.Metro);
        field("food", self.Food);
        field("restored", self.Restored);
    }
    bool operator==(const Player&) const = default;
};

}  // namespace tarvello::server
