/*
 * Serves the city as a whole: its map, land for sale, name, taxes, services and running effects.
 * Most handlers only turn the game's state and tables into JSON, while buying land, renaming and
 * emptying the till change the game first. Whatever depends on how buildings lie to each other,
 * such as coverage and happiness, comes from a survey of the game.
 */
#include "server/routes/Routes.h"
#include "server/rules/Ground.h"
#include "server/rules/NewCity.h"
#include "server/rules/Taxes.h"
#include "server/wire/BuildingJson.h"
#include "server/wire/GoodsJson.h"

namespace tarvello::server {
namespace {

/// The numbers by which the game knows the services.
constexpr std::pair<BuildingKind, int> Services[] = {
    {BuildingKind::School, 1}, {BuildingKind::PowerPlant, 2}, {BuildingKind::Hospital, 3}, {BuildingKind::Police, 4}};

Json Map(Game& game, const Request& request) {
    const auto sector = static_cast<SectorId>(request.Int("type"));
    // One survey serves the whole loop, which is sound because nothing changes the game meanwhile.
    const Survey survey(game);
    Json::Array buildings;
    for (const Building& building : game.State.Buildings) {
        if (building.Sector == sector) buildings.push_back(BuildingJson(game, survey, building));
    }

    Json map = Json::Object{{"map_buildings", std::move(buildings)}};
    // The global sector is answered without a map size, before its map would be looked up.
    if (sector == SectorId::Global) return map;
    const Rect& cells = game.Tables.MapOf(sector).Cells;
    map.Add({{"map_size", Json::Object{{"width", cells.Width}, {"height", cells.Height}}}});
    return map;
}

Json LandForSale(Game& game, const Request&) {
    Json::Array plots;
    for (const SectorMap& map : game.Tables.Maps) {
        // Land is gathered over the maps of every sector, and each plot carries the id of its map,
        // because the answer is one flat list.
        for (const Plot& plot : LockedLand(game, map)) {
            Json ground = GroundJson(plot.Id, map.Id, plot.Cells);
            ground.Add({{"cost", PriceJson(plot.Price)}});
            plots.emplace_back(
                Json::Object{{"city_id", game.State.Id}, {"bss_id", map.Id}, {"map_sub_sector", ground}});
        }
    }
    return Json::Object{{"locked_sectors", plots}};
}

Json BuyPlot(Game& game, const Request& request) {
    BuyLand(game, request.Int("plot"));
    return true;
}

Json Rename(Game& game, const Request& request) {
    RenameCity(game, request.Text("name"));
    return true;
}

Json TaxesJson(const Game& game) {
    const Till till = TillNow(game);
    // Never negative: a till that takes 3600 seconds and has filled for 1000 has 2600 left, and
    // one that has filled for 4000 has 0. A city without income also gets 0, as its till will not
    // fill.
    const int secondsLeft = till.CoinsPerHour > 0 ? std::max(till.SecondsToFill - till.SecondsFilled, 0) : 0;
    // The rate per second is divided as a double, since whole numbers would turn a small hourly
    // income into 0.
    return Json::Object{{"max_taxes", till.SecondsToFill},
                        {"current", CoinsIn(till)},
                        {"peh", till.CoinsPerHour},
                        {"max_cityhall", till.SecondsToFill},
                        {"perSec", static_cast<double>(till.CoinsPerHour) / SecondsPerHour},
                        {"left_cityhall_time", secondsLeft}};
}

Json EmptyTill(Game& game, const Request&) {
    // Collected in a statement of its own, before the answer is put together, so that city_taxes
    // describes the till after it was emptied.
    const int coins = CollectTaxes(game);
    return Json::Object{{"coins", coins}, {"city_taxes", TaxesJson(game)}};
}

Json ServicesJson(const Survey& survey, const Building& building) {
    Json::Array services;
    // Follows the order of the table, so a building served by police and a school gives [1, 4].
    // One that nothing serves gives an empty list.
    for (const auto& [kind, number] : Services) {
        if (survey.IsServedBy(building, kind)) services.emplace_back(number);
    }
    return services;
}

/// Lists the buildings that nothing serves too: the game leaves alone whatever is not listed.
Json Coverage(Game& game, const Request&) {
    const Survey survey(game);
    Json::Object services;
    Json::Object clients;
    for (const Building& building : game.State.Buildings) {
        const BuildingType& type = game.TypeOf(building);
        const std::string id = std::to_string(building.MapId);
        // The two tests are independent: a building can appear among the services, among the
        // connected buildings, in both or in neither.
        if (type.HasSlots() || type.Kind == BuildingKind::Dwelling)
            services.emplace_back(id, ServicesJson(survey, building));
        if (type.HasArea()) clients.emplace_back(id, ArrayOf(survey.ClientsOf(building)));
    }
    return Json::Object{{"services", services},
                        {"connected_buildings", clients},
                        {"city_happiness", survey.Happiness()},
                        {"taxes", TaxesJson(game)}};
}

Json ActiveEffects(Game& game, const Request&) {
    return ArrayOf(game.State.Effects, [](const ActiveEffect& effect) {
        return Json::Object{
            {"id", effect.Id}, {"status_effect_id", effect.EffectId}, {"finish_at", Time{effect.EndsAt}}};
    });
}

}  // namespace

void AddCityRoutes(Router& router) {
    router.Get("/v1/user/map", Map);
    // The handler does not read city_id; it works on the game it is given.
    router.Get("/v1/user/locked-sector/{city_id}", LandForSale);
    router.Put("/v1/user/locked-sector/{plot}", BuyPlot);
    router.Put("/v1/user/city/{city_id}", Rename);

    router.Get("/v1/user/service", Coverage);
    router.Get("/v1/user/service/1", Coverage);
    // The return type is spelled out so that the bare happiness value is converted to Json.
    router.Get("/v1/user/building/option/0",
               [](Game& game, const Request&) -> Json { return Survey(game).Happiness(); });
    router.Get("/v1/user/taxes", [](Game& game, const Request&) { return TaxesJson(game); });
    router.Put("/v1/user/taxes/1", EmptyTill);
    router.Get("/v1/user/status-effects", ActiveEffects);
}

}  // namespace tarvello::server
