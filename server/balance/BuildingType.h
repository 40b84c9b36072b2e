#pragma once

#include <optional>
#include <string>
#include <vector>

#include "server/balance/Goods.h"
#include "server/base/Grid.h"

// The numbers of these enumerations are the ones that the game reads.

namespace tarvello::server {

enum class SectorId {
    Global = 0,
    Town = 1,
    Industry = 3,
    Farm = 5,
};

enum class BuildingKind {
    Dwelling = 1,
    Factory = 2,
    Warehouse = 3,
    Road = 4,
    CityHall = 5,
    Field = 6,
    School = 10,
    FoodSupply = 11,
    PowerPlant = 12,
    Mine = 14,
    Entertainment = 15,
    Police = 16,
    Cinema = 17,
    Seaport = 19,
    Decoration = 20,
    Laboratory = 21,
    Metro = 22,
    Casino = 25,
    Restaurant = 26,
    Bazaar = 27,
    Market = 28,
    IntercityRoad = 29,
    Quests = 30,
    GroundBlock = 31,
    Hospital = 33,
};

/// The direction in which a service building's area stretches away from it.
enum class AreaLayout {
    None = 0,
    BottomRight = 1,
    TopRight = 2,
    BottomLeft = 3,
    TopLeft = 4,
};

/// The levels of a road: what the player draws, and where the network starts.
constexpr int DrawnRoad = 0;
constexpr int EntranceRoad = 200;

/// The terms of the first, second... building of a type.
struct BuildingCopy {
    int FromLevel = 0;
    Goods Price;
    double TimeFactor = 1;
    double ExperienceFactor = 1;
};

/// One level of a type: what it takes to reach it, and what the building then does.
struct BuildingLevel {
    int Number = 0;
    int FromLevel = 0;
    int Seconds = 0;
    int Experience = 0;
    Goods Price;
    ProductList Needs;

    int Population = 0;
    int Slots = 0;
    int FreeSlots = 0;
    double WorkTime = 1;
    int AreaSide = 0;
    int Happiness = 0;
    int PopulationLimit = 0;
    int TaxSeconds = 0;
    int Capacity = 0;
};

struct BuildingType {
    int Id = 0;
    std::string Name;
    BuildingKind Kind = BuildingKind::Decoration;
    std::vector<SectorId> Sectors;
    std::optional<SectorId> Serves;
    int Width = 1;
    int Height = 1;
    std::vector<int> Categories;  // of the shop; none: not for sale
    int Grade = 1;
    AreaLayout Layout = AreaLayout::None;
    int SlotPrice = 0;
    ProductList Repair;
    std::vector<BuildingCopy> Copies;
    std::vector<BuildingLevel> Levels;

    int FromLevel() const { return Copies.front().FromLevel; }
    Rect Footprint(Cell at) const { return {at.X, at.Y, Width, Height}; }

    const BuildingLevel* FindLevel(int number) const;
    const BuildingLevel& Level(int number) const;

    bool StandsIn(SectorId sector) const;
    bool HasSlots() const { return Kind == BuildingKind::Factory || Kind == BuildingKind::Mine; }
    bool HasArea() const;
    /// Whether an upgrade has a price. All other types are loaded with products, one by one.
    bool PaysForUpgrades() const;
};

}  // namespace tarvello::server
