/*
 * Copies a player's state into plain values, as it is at one moment. `TakeSnapshot` takes the
 * stored fields from the player, and gets happiness, taxes, locked land, road and power from the
 * rules. Ends of work and of jobs become seconds left, so they hold only for the moment of the
 * call.
 */
#include "server/wire/Snapshot.h"

#include "server/rules/Ground.h"
#include "server/rules/Survey.h"
#include "server/rules/Taxes.h"

namespace tarvello::server {
namespace {

// Sector and layout are cast, so that the snapshot holds them as plain numbers.
BuildingSnapshot SnapshotOf(const Game& game, const Survey& survey, const Building& building) {
    BuildingSnapshot snapshot{.MapId = building.MapId,
                              .Type = building.TypeId,
                              .Level = building.Level,
                              .Sector = static_cast<int>(building.Sector),
                              .X = building.At.X,
                              .Y = building.At.Y,
                              .Broken = building.Broken,
                              .OnRoad = survey.IsOnRoad(building),
                              .Powered = survey.IsPowered(building),
                              .Layout = static_cast<int>(building.Layout),
                              .OpenSlots = building.OpenSlots};
    // Without work under way the field keeps its default.
    if (building.WorkEndsAt) snapshot.BuildSecondsLeft = game.SecondsUntil(*building.WorkEndsAt);
    for (const Job& job : building.Jobs) {
        snapshot.Jobs.push_back({job.Id, job.Slot, job.ProductId, job.Amount, game.SecondsUntil(job.EndsAt)});
    }
    return snapshot;
}

}  // namespace

PlayerSnapshot TakeSnapshot(const Game& game) {
    const Player& player = game.State;
    // One survey serves the happiness and each building, so all of them are judged by the same
    // state.
    const Survey survey(game);
    PlayerSnapshot snapshot{.Id = player.Id,
                            .DeviceId = player.DeviceId,
                            .CityName = player.CityName,
                            .Level = player.Level,
                            .Experience = player.Experience,
                            .Coins = player.Coins,
                            .Premium = player.Premium,
                            .Gold = player.Gold,
                            .Gems = player.Gems,
                            .Products = player.Products,
                            .TutorialStep = player.TutorialStep,
                            .HintsDone = player.HintsDone,
                            .Happiness = survey.Happiness(),
                            .Taxes = CoinsIn(TillNow(game))};
    // The locked plots of all maps go into one collection, by id alone: which map a plot belongs
    // to is not noted.
    for (const SectorMap& map : game.Tables.Maps) {
        for (const Plot& plot : LockedLand(game, map)) snapshot.LockedLand.insert(plot.Id);
    }
    for (const Building& building : player.Buildings) snapshot.Buildings.push_back(SnapshotOf(game, survey, building));
    return snapshot;
}

}  // namespace tarvello::server
