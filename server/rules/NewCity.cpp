/*
 * Founds a city from the start tables, lays a prepared setup over an existing one, and renames
 * cities. FoundCity fills the state and places the starting buildings by the same ground rules
 * that hold for players. ApplySetup then works in four steps: wallet, lessons, quests and the city
 * itself. A value that the setup leaves out keeps what the state already has, and one that it
 * gives replaces it.
 */
#include "server/rules/NewCity.h"

#include <fmt/format.h>

#include "server/balance/Entry.h"
#include "server/rules/Goals.h"
#include "server/rules/Ground.h"
#include "server/rules/Lessons.h"
#include "server/rules/StatusEffects.h"
#include "server/rules/Taxes.h"
#include "server/rules/Wallet.h"

namespace tarvello::server {
namespace {

// Bytes, not letters: a name in letters of two bytes each reaches the limit at 100.
constexpr std::size_t LongestNameInBytes = 200;

/// As if it had been upgraded that far.
void SetLevel(const Game& game, Building& building, int level) {
    const BuildingType& type = game.TypeOf(building);
    building.Level = type.Level(level).Number;
    if (!type.HasSlots()) return;

    // The count restarts from the one slot that each such building begins with, so setting a level
    // twice does not add slots twice. With one free slot at each of levels 1 and 2, level 2 gives
    // 1 + 1 + 1 = 3, cut to 2 if the level has no more.
    building.OpenSlots = 1;
    for (int number = 1; number <= level; ++number) building.OpenSlots += type.Level(number).FreeSlots;
    building.OpenSlots = std::min(building.OpenSlots, type.Level(level).Slots);
}

void PlaceStartBuilding(Game& game, const StartBuilding& start) {
    const BuildingType& type = game.Tables.TypeById(start.TypeId);
    try {
        Building& building = Place(game, type, start.Sector, start.At);
        // A fixed map id from the tables replaces the one that Place drew.
        building.MapId = start.MapId.value_or(building.MapId);
        SetLevel(game, building, start.Level);
    } catch (const Refusal& refusal) {
        // A refusal here comes from the start tables and not from a player, so it is turned into
        // an error that names the building and its place.
        throw BalanceError(
            fmt::format("start-city.json > {} at [{}, {}]: {}", type.Name, start.At.X, start.At.Y, refusal.what()));
    }
}

void Prepare(Game& game, const PreparedBuilding& wanted) {
    const BuildingType& type = game.Tables.TypeById(wanted.Type);
    const Cell at{wanted.X, wanted.Y};
    // A building of that type already on the spot is adjusted instead of doubled. In the global
    // sector the type alone decides, since positions do not count there.
    const auto standing = std::ranges::find_if(game.State.Buildings, [&](const Building& building) {
        return building.TypeId == type.Id && (building.Sector == SectorId::Global || building.At == at);
    });
    Building& building =
        standing != game.State.Buildings.end() ? *standing : Place(game, type, type.Sectors.front(), at);
    SetLevel(game, building, wanted.Level);
    if (wanted.Layout) TurnArea(game, building, static_cast<AreaLayout>(*wanted.Layout));
}

void PrepareWallet(Game& game, const PlayerSetup& setup) {
    Player& player = game.State;
    player.Level = setup.Level.value_or(player.Level);
    // Levels count from 0, so the highest is one less than the size of the table.
    Require(player.Level >= 0 && player.Level < std::ssize(game.Tables.Levels), Status::BadRequest,
            "There is no such player level");
    player.Experience = setup.Experience.value_or(player.Experience);
    player.Coins = setup.Coins.value_or(player.Coins);
    player.Premium = setup.Premium.value_or(player.Premium);
    player.Gold = setup.Gold.value_or(player.Gold);
    player.Gems = setup.Gems.value_or(player.Gems);
    for (const auto& [id, count] : setup.Products) player.Products[game.Tables.ProductById(id).Id] = count;
    // The setup's counts replace the stock rather than add to it, so a count of 0 takes a product
    // away altogether.
    std::erase_if(player.Products, [](const auto& stock) { return stock.second <= 0; });

    if (!setup.DailyBonusTaken) return;
    // Keeps a later bonus day if the player has one, and otherwise starts at day 1.
    player.BonusDay = std::max(player.BonusDay, 1);
    player.BonusTakenAt = game.Now;
}

void PrepareLessons(Game& game, const PlayerSetup& setup) {
    game.State.TutorialStep = setup.TutorialStep.value_or(game.State.TutorialStep);
    for (const int hint : setup.HintsDone) CompleteHint(game, hint);
    // The full set comes last, so it overrides a tutorial step given in the same setup.
    if (!setup.LessonsDone) return;

    JumpToTutorialStep(game, TutorialDone);
    for (int hint = 1; hint <= HintCount; ++hint) CompleteHint(game, hint);
}

void PrepareQuests(Game& game, const PlayerSetup& setup) {
    Player& player = game.State;
    if (setup.QuestsDone) {
        for (const Quest& quest : game.Tables.Quests) player.Quests[quest.Id] = QuestStatus::Collected;
    }
    // Single statuses come after QuestsDone, so a setup can finish all quests but a few.
    for (const auto& [id, status] : setup.QuestStatuses)
        player.Quests[game.Tables.QuestById(id).Id] = static_cast<QuestStatus>(status);
    // A locked quest is stored as a missing entry, so setting one to Locked removes it.
    std::erase_if(player.Quests, [](const auto& quest) { return quest.second == QuestStatus::Locked; });

    if (!setup.AchievementsDone) return;
    for (const Achievement& achievement : game.Tables.Achievements) player.AchievementsTaken.insert(achievement.Id);
}

void PrepareCity(Game& game, const PlayerSetup& setup) {
    // Land comes first because roads and buildings below go through CheckGround, which refuses
    // locked plots.
    if (setup.AllLandBought) {
        for (const SectorMap& map : game.Tables.Maps) {
            for (const Plot& plot : map.Land) game.State.BoughtLand.insert(plot.Id);
        }
    }
    // Only what stands already is repaired; a building placed further down starts broken if its
    // type needs repair.
    if (setup.AllRepaired) {
        for (Building& building : game.State.Buildings) building.Broken = false;
    }
    for (const PreparedRoad& road : setup.Roads) {
        BuildRoad(game, game.Tables.TypeOfKind(BuildingKind::Road), static_cast<SectorId>(road.Sector),
                  Span({road.FromX, road.FromY}, {road.ToX, road.ToY}).Cells());
    }
    for (const PreparedBuilding& building : setup.Buildings) Prepare(game, building);
    for (const auto& [effectId, seconds] : setup.StatusEffects)
        StartEffect(game, effectId, game.Now + seconds, game.Now);
}

}  // namespace

void FoundCity(Game& game) {
    const StartCity& start = game.Tables.Start;
    Player& player = game.State;
    player.RegisteredAt = game.Now;
    player.CityName = start.Name;
    // Shares are taxes times seconds, so 50 taxes are stored as 180000. The factor is widened
    // first, to multiply in 64 bits.
    player.Taxes = {.Since = game.Now, .Shares = std::int64_t{start.Taxes} * SecondsPerHour};
    for (const int questId : start.Quests) player.Quests[questId] = QuestStatus::Running;
    for (const StartBuilding& building : start.Buildings) PlaceStartBuilding(game, building);
    Grant(game, start.Belongings);
}

void ApplySetup(Game& game, const PlayerSetup& setup) {
    PrepareWallet(game, setup);
    PrepareLessons(game, setup);
    PrepareQuests(game, setup);
    PrepareCity(game, setup);
}

void RenameCity(Game& game, const std::string& name) {
    // As a signed char, a byte from 128 up would be negative and pass for a control character, so
    // letters beyond ASCII would be refused.
    const bool printable = std::ranges::none_of(name, [](unsigned char byte) { return byte < ' '; });
    Require(!name.empty() && name.size() <= LongestNameInBytes && printable, Status::BadRequest, "That is not a name");
    game.State.CityName = name;
    CountTowardsGoals(game, ConditionKind::RenameCity);
}

}  // namespace tarvello::server
