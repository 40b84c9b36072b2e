/*
 * Holds the game's numbers as plain tables, with checked ways to look into them. Rows refer to
 * each other by id, such as a product to its building type, and the lookups turn an id into a row.
 * Conditions serve quests, both to unlock and to finish them, and achievements. Rules with readers
 * of their own, such as the bazaar's, come from the included headers and sit in Balance as
 * members.
 */
#pragma once

#include <set>

#include "server/balance/Amusements.h"
#include "server/balance/BazaarRules.h"
#include "server/balance/BuildingType.h"
#include "server/balance/FoodRules.h"
#include "server/balance/MetroRules.h"
#include "server/balance/SeaportRules.h"
#include "server/base/Json.h"

namespace tarvello::server {

// Amusements.h and BazaarRules.h are included above and only declare this type, so a source file
// that reads its members through them must include this header as well.
struct Product {
    int Id = 0;
    std::string Name;
    int FromLevel = 0;
    int SourceId = 0;  // the building type that makes it or hands it out
    ProductList Needs;
    int Seconds = 0;
    int Amount = 1;
    int Experience = 0;    // of one unit
    int PremiumPrice = 0;  // of one unit
    int FeedSeconds = 0;

    // Seconds is the base time and the maker's WorkTime multiplies it, so a level with 0.5 takes
    // half as long.
    int SecondsAt(const BuildingLevel& maker) const;
};

struct PlayerLevel {
    int Experience = 0;  // needed to leave it
    int GiftBox = 0;
    Goods Gift;  // for reaching it
};

/// Ground that only the listed types may use, and that they may not leave.
struct Area {
    int Id = 0;
    Rect Cells;
    std::set<int> OnlyTypes;
};

/// Land for sale.
struct Plot {
    int Id = 0;
    Rect Cells;
    Goods Price;
};

struct SectorMap {
    // MapOf searches by this and refuses a sector that has no grid.
    SectorId Id = SectorId::Town;
    Rect Cells;
    std::vector<Area> Areas;
    std::vector<Plot> Land;
};

struct StartBuilding {
    int TypeId = 0;
    int Level = 0;
    SectorId Sector = SectorId::Global;
    Cell At;
    std::optional<int> MapId;
};

struct StartCity {
    std::string Name;
    Goods Belongings;
    int Taxes = 0;
    std::vector<int> Quests;
    std::vector<StartBuilding> Buildings;
};

struct SkipBand {
    // Exclusive: a value of 60 covers 59 seconds but not 60.
    int UnderSeconds = 0;
    int Premium = 0;
};

/// Percent of happiness.
struct HappinessRules {
    int ShownFromLevel = 0;
    int Base = 0;
    int Services = 0;
    int Entertainment = 0;
    int Police = 0;
};

enum class EffectTarget { Production = 1, Happiness = 2, Gifts = 3 };
enum class EffectInfluence { Increase = 1, Decrease = 2, Ability = 3 };

struct StatusEffect {
    int Id = 0;
    EffectTarget Target = EffectTarget::Production;
    EffectInfluence Influence = EffectInfluence::Increase;
    double Value = 0;
};

struct CoinPackage {
    int Id = 0;
    std::string Name;
    int Premium = 0;
    int Coins = 0;
};

// The numbers are set by hand and have gaps. A new kind needs its own number too; without one it
// would take the previous number plus one.
enum class ConditionKind {
    PlayerLevel = 1,
    HaveBuilding = 2,
    Produce = 4,
    QuestsCollected = 8,
    Population = 9,
    Happiness = 10,
    ProduceAnything = 21,
    ProducedInAll = 23,
    BuyLand = 29,
    RenameCity = 32,
    CollectTaxes = 34,
    SendOrders = 36,
    QuestDone = 37,
    WinBurgerGames = 40,
    SpinWheel = 42,
    BuyChests = 48,
    BuyAtStalls = 49,
    SpendGoldAtBazaar = 50,
    CookMeals = 51,
    FillFoodBar = 52,
    ReceiveFromOrders = 53,
    Construct = 54,
    OwnBuildings = 55,
};

struct Condition {
    int Id = 0;
    // Starts as 0, which is no ConditionKind, so a condition left unset matches none of them.
    ConditionKind Kind{};
    std::vector<int> Values;
};

struct Quest {
    int Id = 0;
    std::string Name;
    SectorId Sector = SectorId::Town;
    int GiftBox = 0;
    std::vector<Condition> Unlock;
    std::vector<Condition> Goals;
    Goods Award;
};

struct Achievement {
    int Id = 0;
    Condition Goal;
    Goods Award;
};

/// Every number of the game. It never changes while the server runs.
struct Balance {
    // The lookups below return references into these vectors, so growing or reordering one would
    // leave such a reference dangling or on another row.
    std::vector<Product> Products;
    std::vector<BuildingType> Buildings;
    std::vector<PlayerLevel> Levels;
    std::vector<SectorMap> Maps;
    StartCity Start;

    int TutorialConstructionSeconds = 0;
    int TutorialProductionSeconds = 0;
    // Needs at least one band, in rising order of UnderSeconds: SkipPrice takes the first that
    // fits and otherwise the last.
    std::vector<SkipBand> SkipBands;
    HappinessRules Happiness;
    int TaxPerResidentHour = 0;
    double TaxBubbleShare = 0;
    int VideosPerDay = 0;
    std::vector<Goods> CinemaRewards;
    int GiftSeconds = 0;
    std::vector<Goods> CitizenGifts;
    std::vector<StatusEffect> Effects;
    std::vector<CoinPackage> CoinPackages;

    std::vector<Goods> DailyBonus;
    SeaportRules Seaport;
    std::vector<Quest> Quests;
    std::vector<Achievement> Achievements;
    MetroRules Metro;
    FoodRules Food;
    BazaarRules Bazaar;
    // Stays as JSON, unlike the typed rules around it, so the compiler cannot check the keys used
    // on it.
    Json Attractions;
    RestaurantRules Restaurant;
    CasinoRules Casino;

    // These refuse the request when there is no such id.
    const Product& ProductById(int id) const;
    // A known type can still lack a level. BuildingType::FindLevel returns null then, while
    // BuildingType::Level throws std::out_of_range, not a Refusal.
    const BuildingType& TypeById(int id) const;
    const SectorMap& MapOf(SectorId sector) const;
    const StatusEffect& EffectById(int id) const;
    const CoinPackage& PackageById(int id) const;
    const Quest& QuestById(int id) const;
    const Achievement& AchievementById(int id) const;

    /// The first type of a kind; the balance has one of each.
    const BuildingType& TypeOfKind(BuildingKind kind) const;
    int SkipPrice(int secondsLeft) const;
};

}  // namespace tarvello::server
