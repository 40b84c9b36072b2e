/*
 * Builds one building type or product from its row, reading many keys only where the kind, sector
 * or level gives them a use. As the loader rejects keys that were not read, a key in the wrong
 * kind of row is an error. ReadBuildingType() fills the type step by step, and later steps lean on
 * earlier ones: the copies come before the levels, and a level is checked against those already in
 * the type. ReadProduct() needs the building types loaded, since it takes the earliest level from
 * the source.
 */
#include "server/balance/ReadCatalogue.h"

namespace tarvello::server {
namespace {

using enum BuildingKind;

const Words<BuildingKind> Kinds = {
    {"dwelling", Dwelling},
    {"factory", Factory},
    {"warehouse", Warehouse},
    {"road", Road},
    {"city_hall", CityHall},
    {"field", Field},
    {"school", School},
    {"food_supply", FoodSupply},
    {"power_plant", PowerPlant},
    {"mine", Mine},
    {"entertainment", Entertainment},
    {"police", Police},
    {"cinema", Cinema},
    {"seaport", Seaport},
    {"decoration", Decoration},
    {"laboratory", Laboratory},
    {"metro", Metro},
    {"casino", Casino},
    {"restaurant", Restaurant},
    {"bazaar", Bazaar},
    {"market", Market},
    {"intercity_road", IntercityRoad},
    {"quests", Quests},
    {"ground_block", GroundBlock},
    {"hospital", Hospital},
};

const Words<int> Categories = {
    {"residential", 2}, {"food_supply", 3}, {"entertainment", 4}, {"energy", 5},   {"crops", 6},    {"animals", 7},
    {"factories", 8},   {"stone", 9},       {"metal", 10},        {"vehicle", 11}, {"special", 12}, {"service", 13},
};

// As many as the panel that takes them shows.
constexpr size_t MostNeeds = 4;

const Words<int> Grades = {{"common", 1}, {"vip", 2}, {"luxury", 3}};

const Words<AreaLayout> Layouts = {
    {"bottom_right", AreaLayout::BottomRight},
    {"top_right", AreaLayout::TopRight},
    {"bottom_left", AreaLayout::BottomLeft},
    {"top_left", AreaLayout::TopLeft},
};

// Start levels may repeat but not fall, so the first copy holds the lowest, which FromLevel()
// returns. That method takes the front of the list, hence the demand for at least one.
void ReadCopies(const Entry& copies, const Vocabulary& words, BuildingType& type) {
    for (const Entry& row : copies.Items()) {
        const int earliest = type.Copies.empty() ? 0 : type.Copies.back().FromLevel;
        type.Copies.push_back({row["from"].Int(earliest), words.ReadPrice(row, "price"), row.NumberOr("time_factor", 1),
                               row.NumberOr("exp_factor", 1)});
    }
    copies.Require(!type.Copies.empty(), "there must be at least one");
}

// Runs for level 1 and up, since it looks at the level before. After a level from 8, this one may
// start at 8 or later.
void ReadUpgradeTerms(const Entry& row, const Vocabulary& words, const BuildingType& type, BuildingLevel& level) {
    level.FromLevel = row["from"].Int(type.Levels.back().FromLevel);
    if (type.PaysForUpgrades()) {
        level.Price = words.ReadPrice(row, "price");
    } else {
        level.Needs = words.ReadProducts(row, "needs");
        row.Require(!level.Needs.empty(), "an upgrade starts with its last product, so it must need one");
        row.Require(level.Needs.size() <= MostNeeds, "an upgrade needs four kinds of products at most");
    }
    // A "time" of 60 fails here even if the needs are in order.
    if (type.Kind == Warehouse) {
        row.Require(level.Seconds == 0 && !level.Price.HasMoney(), "the warehouse grows at once, for products only");
    }
}

void ReadAbilities(const Entry& row, const BuildingType& type, BuildingLevel& level) {
    // Population is first read at level 1, where a level before it exists to compare with; from
    // there on it may not shrink. At level 0 it stays 0.
    if (type.Kind == Dwelling && level.Number > 0)
        level.Population = row["population"].Int(type.Levels.back().Population);
    if (type.Kind == Decoration) level.Happiness = row["happiness"].Int();
    if (type.Kind == Warehouse) level.Capacity = row["capacity"].Int(1);
    if (type.HasArea()) level.AreaSide = row["area"].Int(type.Width);
    if (type.Kind == CityHall) {
        level.PopulationLimit = row["population_limit"].Int();
        level.TaxSeconds = row["tax_seconds"].Int(1);
    }
    if (type.HasSlots()) {
        // Level 0 has at least one slot, and later levels keep what the earlier had: after 3
        // slots, 2 is refused.
        level.Slots = row["slots"].Int(type.Levels.empty() ? 1 : type.Levels.back().Slots);
        level.FreeSlots = row.IntOr("free_slots", 0);
        level.WorkTime = row.NumberOr("work_time", 1);
    }
}

BuildingLevel ReadLevel(const Entry& row, const Vocabulary& words, const BuildingType& type) {
    // Roads state their own level numbers, which may leave gaps as long as they rise, such as 0
    // and then 200. Nothing else is read for them, so the other terms keep their defaults.
    if (type.Kind == Road)
        return {.Number = row["number"].Int(type.Levels.empty() ? 0 : type.Levels.back().Number + 1)};

    // The type holds just the levels read so far, so their count is the number of this one. Level
    // 0 opens with the first copy.
    BuildingLevel level{.Number = static_cast<int>(type.Levels.size()),
                        .FromLevel = type.FromLevel(),
                        .Seconds = row["time"].Int(),
                        .Experience = row["exp"].Int()};
    if (level.Number > 0) ReadUpgradeTerms(row, words, type, level);
    ReadAbilities(row, type, level);
    return level;
}

void ReadHome(const Entry& row, const Vocabulary& words, BuildingType& type) {
    if (row["sector"].Text() == "all") {
        // Here "all" leaves out Global, whose buildings take the other branch below.
        type.Sectors = {SectorId::Town, SectorId::Industry, SectorId::Farm};
    } else {
        type.Sectors = {Vocabulary::Sector(row["sector"])};
    }

    if (type.StandsIn(SectorId::Global)) {
        if (const auto served = row.Find("serves")) type.Serves = Vocabulary::Sector(*served);
        type.Repair = words.ReadProducts(row, "repair");
    } else {
        if (const auto categories = row.Find("categories")) {
            for (const Entry& category : categories->Items()) type.Categories.push_back(category.Choose(Categories));
        }
        if (const auto grade = row.Find("grade")) type.Grade = grade->Choose(Grades);
    }
}

}  // namespace

BuildingType ReadBuildingType(const Entry& row, const Vocabulary& words) {
    const std::vector<int> size = row["size"].Ints(2);
    row.Require(size[0] > 0 && size[1] > 0, "it must cover a cell");
    BuildingType type{.Id = row["id"].Int(),
                      .Name = row["name"].Text(),
                      .Kind = row["kind"].Choose(Kinds),
                      .Width = size[0],
                      .Height = size[1]};
    ReadHome(row, words, type);
    if (type.HasSlots()) type.SlotPrice = row["slot_price"].Int();
    if (type.HasArea()) {
        row.Require(type.Width == type.Height, "a building with an area must be square");
        type.Layout = row["layout"].Choose(Layouts);
    }

    ReadCopies(row["copies"], words, type);
    for (const Entry& level : row["levels"].Items()) type.Levels.push_back(ReadLevel(level, words, type));
    // Levels numbered by position have a 0 unless the list is empty; a road can also miss it by
    // starting at a higher number.
    row.Require(type.FindLevel(0), "it has no level 0");
    return type;
}

Product ReadProduct(const Entry& row, const Vocabulary& words, const Balance& balance) {
    const BuildingType& source = balance.TypeById(words.BuildingId(row["source"]));
    Product product{.Id = row["id"].Int(),
                    .Name = row["name"].Text(),
                    .FromLevel = row["from"].Int(source.FromLevel()),
                    .SourceId = source.Id,
                    .PremiumPrice = row["premium"].Int(1)};
    if (source.HasSlots() || source.Kind == Field) {
        product.Seconds = row["time"].Int(1);
        // IntOr() would let a 0 through, so the amount is read with its own minimum.
        product.Amount = row.Find("amount") ? row["amount"].Int(1) : 1;
        product.Experience = row["exp"].Int();
    }
    if (source.Kind == Factory || source.Kind == Field || source.Kind == FoodSupply) {
        product.Needs = words.ReadProducts(row, "needs");
        row.Require(!product.Needs.empty(), "it must be made of something");
    }
    if (source.Kind == Field) {
        // The list has an entry, as a field has passed the check above. With a seed of 1, an
        // amount of 2 passes, while leaving the amount out gives 1 and fails.
        const ProductCount seed = product.Needs.front();
        row.Require(product.Needs.size() == 1 && seed.ProductId == product.Id, "a crop needs itself and nothing else");
        row.Require(product.Amount > seed.Count, "a crop must yield more than its seed");
    }
    if (source.Kind == FoodSupply) product.FeedSeconds = row["feeds"].Int(1);
    return product;
}

}  // namespace tarvello::server
