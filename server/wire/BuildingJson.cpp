/*
 * Describes buildings as JSON, both as table rows for a type at a level and as they stand on a
 * map. Either begins with the same identity part, and then adds price and abilities, or state such
 * as work, jobs and loaded products. `Survey` answers what depends on the surroundings, such as
 * road and power, and `Game` turns the ends of work into seconds left.
 */
#include "server/wire/BuildingJson.h"

#include "server/base/Find.h"
#include "server/wire/FoodJson.h"
#include "server/wire/GoodsJson.h"

namespace tarvello::server {
namespace {

// Goes out as `building_build_time` when no work is under way, and in each prototype.
constexpr int NotBuilding = -1;

Json Pair(int x, int y) {
    return Json::Object{{"x", x}, {"y", y}};
}

// The time is passed in, as it depends on the caller: the rules take it from the level, a busy
// slot from its job.
Json RecipeJson(const Product& product, int seconds) {
    return Json::Object{{"incoming_goods", ProductsJson(product.Needs)},
                        {"out_coming_good", product.Id},
                        {"amount", product.Amount},
                        {"producing_time", seconds}};
}

Json RulesJson(const Balance& balance, const BuildingType& type, const BuildingLevel& level) {
    Json::Array recipes;
    for (const Product& product : balance.Products) {
        if (product.SourceId == type.Id) recipes.push_back(RecipeJson(product, product.SecondsAt(level)));
    }
    return Json::Object{{"available_producing_goods", recipes}, {"slot_hard_cost", type.SlotPrice}};
}

/// What a prototype and a placed building have in common.
Json IdentityJson(const BuildingType& type, const BuildingLevel& level) {
    // Type 12 at level 3 gets 12003. Level numbers have to stay below 1000, or a row would take an
    // id of the next type. A placed building gets the same id as its prototype, as both come from
    // here.
    constexpr int RowsPerType = 1000;
    Json json = Json::Object{{"id", type.Id * RowsPerType + level.Number},
                             {"building_id", type.Id},
                             {"building_level", level.Number},
                             {"building_logic_type", type.Kind},
                             {"building_subcategory_id", type.Grade},
                             {"dimensions", Pair(type.Width, type.Height)}};
    if (!type.HasArea()) return json;

    // Whatever has an area and is not a power plant goes out under the happiness keys.
    const std::string distance = type.Kind == BuildingKind::PowerPlant ? "electricity_distance" : "happiness_distance";
    json.Add({{"aoe_size", Pair(level.AreaSide, level.AreaSide)},
              {distance + "_x", level.AreaSide},
              {distance + "_y", level.AreaSide}});
    return json;
}

// The first match decides: an area comes before slots, and slots before the kind. A kind without a
// case adds nothing.
Json::Object AbilitiesJson(const Balance& balance, const BuildingType& type, const BuildingLevel& level) {
    if (type.HasArea()) return {{"aoe_type", type.Layout}};
    if (type.HasSlots()) {
        return {{"slots_count", level.Slots},
                {"slots_available", 1},
                {"free_slots", level.FreeSlots},
                {"rules", RulesJson(balance, type, level)}};
    }
    switch (type.Kind) {
        case BuildingKind::Field: return {{"rules", RulesJson(balance, type, level)}};
        case BuildingKind::Dwelling: return {{"max_population", level.Population}};
        case BuildingKind::Warehouse: return {{"max_capacity", level.Capacity}};
        case BuildingKind::CityHall:
            return {{"max_taxes", level.TaxSeconds}, {"limit_dwelling", level.PopulationLimit}};
        default: return {};
    }
}

// What an upgrade needs is kept with the level that it leads to: at level 2 these are the needs of
// level 3. Without a next level the list is empty. A product is done as a whole or not at all, and
// in a prototype, which passes no `loaded`, none is.
Json UpgradeProductsJson(const BuildingType& type, int level, const std::set<int>& loaded = {}) {
    const BuildingLevel* next = type.FindLevel(level + 1);
    return ArrayOf(next ? next->Needs : ProductList(), [&](const ProductCount& need) {
        return Json::Object{{"id", need.ProductId}, {"count", need.Count}, {"done", loaded.contains(need.ProductId)}};
    });
}

// The list is there for an intact building too, but empty.
Json RepairProductsJson(const BuildingType& type, const Building& building) {
    const Json products = ArrayOf(building.Broken ? type.Repair : ProductList(), [](const ProductCount& need) {
        return Json::Object{{"product_id", need.ProductId}, {"count", need.Count}};
    });
    return Json::Object{{"products_both", products}};
}

// `done_at` counts seconds from now. The amount is the job's own, not read from the product table.
Json CropJson(const Game& game, const Job& crop) {
    return Json::Object{{"product_id", crop.ProductId},
                        {"done_at", game.SecondsUntil(crop.EndsAt)},
                        {"incoming_goods", ProductsJson(game.Tables.ProductById(crop.ProductId).Needs)},
                        {"amount", crop.Amount}};
}

}  // namespace

Json PrototypeJson(const Balance& balance, const BuildingType& type, const BuildingLevel& level) {
    Json json = IdentityJson(type, level);
    // `sector_ids` holds just the sector that the type serves, if it is set, and otherwise its
    // `Sectors`.
    json.Add({{"building_name", type.Name},
              {"sector_ids", ArrayOf(type.Serves ? std::vector{*type.Serves} : type.Sectors)},
              {"categories", ArrayOf(type.Categories)},
              {"max_construction_time", level.Seconds},
              {"building_build_time", NotBuilding},
              {"user_exp_for_up", level.Experience},
              {"cost", PriceJson(level.Price)},
              {"products_for_upgrade", UpgradeProductsJson(type, level.Number)}});
    json.Add(AbilitiesJson(balance, type, level));
    return json;
}

Json BuildingJson(const Game& game, const Survey& survey, const Building& building) {
    const BuildingType& type = game.TypeOf(building);
    Json json = IdentityJson(type, game.LevelOf(building));
    json.Add({{"building_map_id", building.MapId},
              {"building_position", Pair(building.At.X, building.At.Y)},
              {"building_build_time", building.WorkEndsAt ? game.SecondsUntil(*building.WorkEndsAt) : NotBuilding},
              {"exit_to_main_road", survey.IsOnRoad(building)},
              {"lock", building.Broken},
              {"unlock_products", RepairProductsJson(type, building)},
              {"products_for_upgrade", UpgradeProductsJson(type, building.Level, building.LoadedProducts)}});
    // The layout is the building's own here, where the prototype gives the type's.
    if (type.HasArea()) json.Add({{"aoe_type", building.Layout}, {"aoe_connect", ArrayOf(survey.ClientsOf(building))}});
    if (type.HasSlots()) {
        json.Add({{"energy", survey.IsPowered(building)},
                  {"slots_available", building.OpenSlots},
                  {"produce_slot", SlotsJson(game, building)}});
    }
    if (type.Kind == BuildingKind::FoodSupply) json.Add({{"food_supply_info", KitchenJson(game)}});
    // `front` needs a job to be there, so an empty field leaves the key out.
    if (type.Kind == BuildingKind::Field && !building.Jobs.empty()) {
        json.Add({{"current_producing_good", CropJson(game, building.Jobs.front())}});
    }
    return json;
}

// Goes by slot numbers, not by jobs, so that a free slot is listed too, with 0 as id and time.
// With 3 open slots and one job in slot 2, three entries come out, and the second alone has a
// `producing_item`.
Json SlotsJson(const Game& game, const Building& building) {
    Json::Array slots;
    for (int number = 1; number <= building.OpenSlots; ++number) {
        const Job* job = FindBy(building.Jobs, &Job::Slot, number);
        Json slot = Json::Object{
            {"slot_id", number}, {"id", job ? job->Id : 0}, {"time_left", job ? game.SecondsUntil(job->EndsAt) : 0}};
        if (job) slot.Add({{"producing_item", RecipeJson(game.Tables.ProductById(job->ProductId), job->Seconds)}});
        slots.push_back(std::move(slot));
    }
    return slots;
}

Json GroundJson(int id, SectorId sector, const Rect& cells) {
    return Json::Object{{"id", id},     {"bss_id", sector},     {"x", cells.X},
                        {"y", cells.Y}, {"width", cells.Width}, {"height", cells.Height}};
}

}  // namespace tarvello::server
