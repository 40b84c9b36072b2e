/*
 * Compares the state of the running game with a snapshot from the server and fails the test with a
 * list of the differences. The game's services are read into a snapshot of the same type, both
 * snapshots become sets of sentences, and a sentence found on one side only is a difference. The
 * server's values are already at hand while the game's snapshot is built, so that small
 * differences between clocks can be evened out before the sentences are made.
 */
#include "harness/Agreement.h"

#include <gtest/gtest.h>

#include "core/utilities/Extensions.h"
#include "model/city/ICityMap.h"
#include "model/city/IGlobalCityMap.h"
#include "model/city/IUserCity.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerResources.h"
#include "model/production/IAgroFieldBuilding.h"
#include "model/production/IProductionBuilding.h"
#include "platform/inject/Injector.h"
#include "platform/values/Find.h"
#include "server/rules/Game.h"

namespace tarvello {
namespace {

using server::BuildingSnapshot;
using server::JobSnapshot;
using server::PlayerSnapshot;

/// Each keeps time by itself, from the moment at which it hears of the work, and the server forgives as much.
constexpr int ClockSlack = server::Game::ClockSlack;

std::vector<JobSnapshot> JobsOf(IMapObject& object) {
    std::vector<JobSnapshot> jobs;
    const auto add = [&](int slot, const RecipePtr& recipe, float secondsLeft) {
        // A slot without a recipe is idle and gives no job. Time is rounded up, so 2.1 seconds
        // left count as 3. The leading 0 does not enter the comparison.
        if (recipe) jobs.push_back({0, slot, recipe->OutcomingProducts.Value, recipe->Amount, CeilToInt(secondsLeft)});
    };
    if (const auto field = object.As<IAgroFieldBuilding>())
        add(1, field->CurrentGrowingPlant(), field->GrowingTimeLeft());
    if (const auto factory = object.As<IProductionBuilding>()) {
        for (const ProduceSlotPtr& slot : factory->CurrentProduceSlots) {
            add(slot->SlotId.Value, slot->ItemDataIsProducing, slot->CurrentProducingTime());
        }
    }
    return jobs;
}

// Takes over the server's time if the two are close enough: with a slack of 2, 10 against 12
// becomes 12, but 10 against 13 stays and is reported. A negative time on either side is left
// alone, so it agrees only with the very same number.
void ForgiveClocks(int& game, int server) {
    if (game >= 0 && server >= 0 && std::abs(game - server) <= ClockSlack) game = server;
}

/// It starts from the server's, and so agrees on whatever the game does not keep for this kind of building.
BuildingSnapshot SnapshotOf(IMapObject& object, const BuildingSnapshot& server) {
    BuildingSnapshot building = server;
    building.MapId = object.MapID.Value;
    building.Type = object.ObjectTypeID.Value;
    building.Level = object.Level;
    building.Sector = object.SectorId.Value;
    building.X = object.MapPosition.intX();
    building.Y = object.MapPosition.intY();
    // Roads keep the server's value, so their building time never counts as a difference.
    if (object.MapObjectType() != MapObjectintTypes::Road) building.BuildSecondsLeft = object.CurrentConstructTime();
    ForgiveClocks(building.BuildSecondsLeft, server.BuildSecondsLeft);
    if (const auto repairable = object.As<IMapBuilding>()) building.Broken = repairable->IsLocked;
    if (const auto factory = object.As<IProductionBuilding>()) building.OpenSlots = factory->AvailableSlotsCount;

    // This replaces the server's jobs altogether, so a job that only the server knows will show as
    // a difference.
    building.Jobs = JobsOf(object);
    for (JobSnapshot& job : building.Jobs) {
        const JobSnapshot* same = FindBy(server.Jobs, &JobSnapshot::Slot, job.Slot);
        // A job unknown to the server keeps its own time and is reported later.
        if (!same) continue;

        // A factory corrects the time of a waiting job only when its turn comes.
        const auto isAhead = [&](const auto& other) {
            return other.SecondsLeft > 0 && other.SecondsLeft < same->SecondsLeft;
        };
        // If the server has 30 seconds left in slot 1 and 90 in slot 2, the second job is still
        // waiting and takes the server's time, while the first is really compared. A job with 0
        // seconds left is done and holds up nobody.
        if (object.Is<IFactoryObject>() && std::ranges::any_of(server.Jobs, isAhead))
            job.SecondsLeft = same->SecondsLeft;
        ForgiveClocks(job.SecondsLeft, same->SecondsLeft);
    }
    return building;
}

PlayerSnapshot SnapshotOf(Injector& game, const PlayerSnapshot& server) {
    const auto& resources = game.Get<IPlayerResources>();
    const auto& experience = game.Get<IPlayerExperience>();
    PlayerSnapshot player{.Level = experience.CurrentLevel,
                          .Experience = experience.CurrentExperience,
                          .Coins = resources.SoftCurrency(),
                          .Premium = resources.HardCurrency(),
                          .Gold = resources.GoldCurrency(),
                          .Gems = resources.KivoGems()};
    for (const auto& [product, count] : resources.PlayerProducts()) {
        // A count of zero makes no entry, so the server's snapshot must not list such a product
        // either.
        if (count != 0) player.Products[product.Value] = count;
    }

    MapObjectList objects = game.Get<IGlobalCityMap>().MapObjects();
    // Buildings are spread over the global map and the maps of the user's city, and are compared
    // as one list.
    for (const auto& map : game.Get<IUserCity>().CityMaps) CollectionUtilities::AddRange(objects, map->MapObjects());
    for (const MapObjectPtr& object : objects) {
        const BuildingSnapshot* same = FindBy(server.Buildings, &BuildingSnapshot::MapId, object->MapID.Value);
        // A building that the server lacks starts from an empty snapshot, and its facts appear on
        // the game's side only.
        player.Buildings.push_back(SnapshotOf(*object, same ? *same : BuildingSnapshot{}));
    }
    return player;
}

// Sets make the order of products, buildings and jobs irrelevant. Each sentence names its building
// or product, so that equal values of two buildings do not merge into one.
std::set<std::string> FactsOf(const PlayerSnapshot& player) {
    std::set<std::string> facts{
        fmt::format("level {} with {} experience", player.Level, player.Experience),
        fmt::format("{} coins, {} premium, {} gold, {} gems", player.Coins, player.Premium, player.Gold, player.Gems)};
    for (const auto& [product, count] : player.Products) facts.insert(fmt::format("{} of product {}", count, product));
    for (const BuildingSnapshot& building : player.Buildings) {
        facts.insert(fmt::format("building {}: type {}, level {}, at ({}, {}) in sector {}, {} s to build, {} slots{}",
                                 building.MapId, building.Type, building.Level, building.X, building.Y, building.Sector,
                                 building.BuildSecondsLeft, building.OpenSlots, building.Broken ? ", broken" : ""));
        // Jobs get sentences of their own, so a wrong job does not also report its building as
        // different.
        for (const JobSnapshot& job : building.Jobs) {
            facts.insert(fmt::format("building {}, slot {}: {} of product {} in {} s", building.MapId, job.Slot,
                                     job.Amount, job.Product, job.SecondsLeft));
        }
    }
    return facts;
}

}  // namespace

void ExpectAgreement(Injector& game, const PlayerSnapshot& server) {
    const std::set<std::string> ours = FactsOf(SnapshotOf(game, server));
    const std::set<std::string> theirs = FactsOf(server);
    std::string differences;
    // Both directions are needed: a changed value gives a line for each side, while something
    // missing on one side gives a line only for the other.
    for (const std::string& fact : ours) {
        if (!theirs.contains(fact)) differences += "\n  game:   " + fact;
    }
    for (const std::string& fact : theirs) {
        if (!ours.contains(fact)) differences += "\n  server: " + fact;
    }
    // This failure does not end the test, so later steps can still report theirs.
    if (!differences.empty()) ADD_FAILURE() << "The game and the server disagree:" << differences;
}

}  // namespace tarvello
