/*
 * Builds, upgrades and repairs the city's buildings. Construct and Upgrade take payment, set the
 * building up and give it a WorkEndsAt, and while that is set no further upgrade can begin.
 * Nothing ends by itself: FinishDueWork has to be called to clear the time, count the goal and
 * grant the experience. SkipWork merely brings the time forward, and Repair takes no time at all.
 */
#include "server/rules/Construction.h"

#include "server/base/Find.h"
#include "server/rules/Goals.h"
#include "server/rules/Ground.h"
#include "server/rules/Production.h"
#include "server/rules/Wallet.h"

namespace tarvello::server {
namespace {

/// In single precision and cut off, as the game does it.
int Scaled(int value, double factor) {
    // For example, 15 times 0.5 becomes 7.
    return static_cast<int>(static_cast<float>(value) * static_cast<float>(factor));
}

const BuildingCopy& CopyOf(const Game& game, const Building& building) {
    // A lower map id counts as older: with ids 10, 20 and 30, the last building has two older ones
    // and uses the third entry. Buildings past the end of the list use its last entry, so the list
    // must not be empty.
    const std::size_t older = std::ranges::count_if(game.State.Buildings, [&](const Building& other) {
        return other.TypeId == building.TypeId && other.MapId < building.MapId;
    });
    const std::vector<BuildingCopy>& copies = game.TypeOf(building).Copies;
    return copies[std::min(older, copies.size() - 1)];
}

void StartWork(Game& game, Building& building) {
    // Reads the current level, so an upgrade must raise the level before it calls this.
    building.WorkEndsAt = game.ActedAt + Scaled(game.LevelOf(building).Seconds, CopyOf(game, building).TimeFactor);
}

void GrantWorkExperience(Game& game, const Building& building) {
    Grant(game, {.Experience = Scaled(game.LevelOf(building).Experience, CopyOf(game, building).ExperienceFactor)});
}

/// Dwellings that are still growing count with the level that they will have.
bool HallHasRoomFor(const Game& game, int newcomers) {
    int population = newcomers;
    for (const Building& building : game.State.Buildings) population += game.LevelOf(building).Population;
    // A hall under upgrade still allows only what its old level did, although the dwellings above
    // count with their new one.
    return population <= game.WorkingLevelOf(game.CityHall()).PopulationLimit;
}

/// Returns the level that the building may go on to.
const BuildingLevel& CheckUpgrade(const Game& game, const Building& building) {
    const BuildingType& type = game.TypeOf(building);
    const BuildingLevel* next = type.FindLevel(building.Level + 1);
    Require(!building.WorkEndsAt, Status::AlreadyUpgrading, "The building is being worked on");
    Require(!building.Broken, Status::NotAvailable, "The building is broken");
    if (!next || type.Kind == BuildingKind::Road) throw Refusal(Status::NotAvailable, "There is no higher level");
    // The warehouse grows for whoever has the products; its levels only say when the map suggests it.
    if (type.Kind != BuildingKind::Warehouse) game.RequireLevel(next->FromLevel);
    if (type.Kind == BuildingKind::Dwelling) {
        // The building's present residents are in the sum already, so going from 10 to 14 asks for
        // room for 4 more.
        Require(HallHasRoomFor(game, next->Population - game.LevelOf(building).Population), Status::NotAvailable,
                "The city hall allows no more residents");
    }
    return *next;
}

bool IsFullyLoaded(const Building& building, const BuildingLevel& next) {
    // Ids are enough here, because loading a product pays its whole count at once. A level without
    // needs is fully loaded from the start.
    return std::ranges::all_of(
        next.Needs, [&](const ProductCount& need) { return building.LoadedProducts.contains(need.ProductId); });
}

}  // namespace

Building& Construct(Game& game, const BuildingType& type, SectorId sector, Cell at) {
    // The number owned is also the index of the next copy: with two in the city, the third entry
    // sets the level and the price.
    const std::size_t owned = std::ranges::count(game.State.Buildings, type.Id, &Building::TypeId);
    Require(!type.Categories.empty(), Status::NotAvailable, "The shop does not sell this building");
    Require(owned < type.Copies.size(), Status::NotAvailable, "The city has as many of these as it may");
    game.RequireLevel(type.Copies[owned].FromLevel);

    Pay(game, type.Copies[owned].Price);
    Building& building = Place(game, type, sector, at);
    StartWork(game, building);
    return building;
}

void FinishDueWork(Game& game, Building& building) {
    if (!building.WorkEndsAt || !game.IsDue(*building.WorkEndsAt)) return;

    const BuildingLevel& level = game.LevelOf(building);
    building.WorkEndsAt.reset();
    CountTowardsGoals(game, ConditionKind::Construct, 1, {building.TypeId, building.Level});
    // Level 0 means that a construction has just ended, which adds no slots here. With 3 open, 2
    // free and 4 in all, an upgrade leaves 4 open.
    if (building.Level > 0) building.OpenSlots = std::min(building.OpenSlots + level.FreeSlots, level.Slots);
    GrantWorkExperience(game, building);
}

void SkipWork(Game& game, Building& building) {
    // The game's timer may outlast the work by a moment, and that is no reason to make it reload.
    if (!building.WorkEndsAt) return;

    Pay(game, {.Premium = game.SkipPrice(*building.WorkEndsAt)});
    building.WorkEndsAt = game.Now;
}

void LoadUpgradeProduct(Game& game, Building& building, int productId) {
    const BuildingLevel& next = CheckUpgrade(game, building);
    const ProductCount* need = FindBy(next.Needs, &ProductCount::ProductId, productId);
    Require(need && !building.LoadedProducts.contains(productId), Status::NotAvailable, "The product is not needed");

    Pay(game, {.Products = {*need}});
    building.LoadedProducts.insert(productId);
    if (game.TypeOf(building).Kind == BuildingKind::Dwelling && IsFullyLoaded(building, next)) Upgrade(game, building);
}

void Upgrade(Game& game, Building& building) {
    const BuildingLevel& next = CheckUpgrade(game, building);
    Require(IsFullyLoaded(building, next), Status::NotEnoughProducts, "Not every product is loaded");

    Pay(game, next.Price);
    building.LoadedProducts.clear();
    // The level rises at the start of the work; until WorkEndsAt is cleared, WorkingLevelOf
    // answers with the one before.
    building.Level = next.Number;
    StartWork(game, building);
    RetimeWaitingJobs(game, building);
}

void Repair(Game& game, Building& building) {
    const BuildingType& type = game.TypeOf(building);
    Require(building.Broken, Status::NotAvailable, "The building is not broken");
    game.RequireLevel(type.FromLevel());

    Pay(game, {.Products = type.Repair});
    building.Broken = false;
    GrantWorkExperience(game, building);
}

void RequireRepaired(const Game& game, BuildingKind kind) {
    const auto works = [&](const Building& building) { return game.TypeOf(building).Kind == kind && !building.Broken; };
    Require(std::ranges::any_of(game.State.Buildings, works), Status::NotAvailable,
            "The building must be repaired first");
}

}  // namespace tarvello::server
