/*
 * Lets the player build, upgrade, move, turn and repair buildings, and draw and erase roads. A
 * handler finds the building by its id, applies a construction rule to it and, in most cases,
 * answers with the building's model. Road changes answer instead with lists of which buildings
 * reach the main road. Both kinds of answer rest on a survey of the game, which has to be taken
 * after the change.
 */
#include "server/routes/Routes.h"
#include "server/rules/Construction.h"
#include "server/rules/Ground.h"
#include "server/wire/BuildingJson.h"

namespace tarvello::server {
namespace {

// Takes a new survey on each call, so it must be called after the building has changed.
Json Model(const Game& game, const Building& building) {
    return Json::Object{{"model", BuildingJson(game, Survey(game), building)}};
}

SectorId SectorOf(const Request& request) {
    return static_cast<SectorId>(request.Int("business_sector_id"));
}

Cell CellOf(const Request& request) {
    return {request.Int("x"), request.Int("y")};
}

Json Build(Game& game, const Request& request) {
    return Construct(game, game.Tables.TypeById(request.Int("building_id")), SectorOf(request), CellOf(request)).MapId;
}

Json Sync(Game& game, const Request& request) {
    Building& building = game.BuildingById(request.Int("id"));
    // Due work is finished first, so that the model shows its outcome. This means that a GET can
    // change the game.
    FinishDueWork(game, building);
    return Model(game, building);
}

Json Act(Game& game, const Request& request) {
    Building& building = game.BuildingById(request.Int("id"));
    const std::string action = request.Text("action");
    // Answers with one part of the model, not the whole, and leaves the game unchanged.
    if (action == "refresh") return Model(game, building)["model"]["products_for_upgrade"];

    if (action == "skip") {
        SkipWork(game, building);
    } else if (action == "upgrade") {
        Upgrade(game, building);
    } else if (action == "upgrade_products") {
        // The further fields are read only in the branch that needs them, so a "skip" may come
        // without a product_id.
        LoadUpgradeProduct(game, building, request.Int("product_id"));
    } else if (action == "moving") {
        Move(game, building, CellOf(request));
    } else {
        throw Refusal(Status::BadRequest, "There is no such action");
    }
    return Model(game, building);
}

Json Turn(Game& game, const Request& request) {
    Building& building = game.BuildingById(request.Int("id"));
    TurnArea(game, building, static_cast<AreaLayout>(request.Int("type")));
    return Model(game, building);
}

Json Mend(Game& game, const Request& request) {
    Repair(game, game.BuildingById(request.Int("id")));
    return true;
}

// Sorts the buildings of the given sectors by whether they are on the road. Roads themselves are
// left out, and an empty set of sectors gives two empty lists.
Json RoadAccessJson(const Game& game, const std::set<SectorId>& sectors) {
    const Survey survey(game);
    Json::Array connected;
    Json::Array cutOff;
    for (const Building& building : game.State.Buildings) {
        if (!sectors.contains(building.Sector) || game.TypeOf(building).Kind == BuildingKind::Road) continue;
        (survey.IsOnRoad(building) ? connected : cutOff).emplace_back(building.MapId);
    }
    return Json::Object{{"exit_main_road", connected}, {"not_exit_main_road", cutOff}};
}

Json DrawRoad(Game& game, const Request& request) {
    // The cells arrive as JSON, such as [{"x":3,"y":4}], and keep their order. The list is read
    // whole before anything is built, so a malformed cell refuses the request with no road half
    // drawn.
    const std::vector<Cell> cells = request.Parsed("coordinates", [](const Json& list) {
        std::vector<Cell> cells;
        for (const Json& cell : list.Items()) cells.push_back({cell["x"].Int(), cell["y"].Int()});
        return cells;
    });
    const SectorId sector = SectorOf(request);
    const std::vector<int> mapIds = BuildRoad(game, game.Tables.TypeById(request.Int("building_id")), sector, cells);
    // The road already stands at this point, so the survey behind the lists takes it into account.
    return Json::Object{{"roads", ArrayOf(mapIds)}, {"buildings", RoadAccessJson(game, {sector})}};
}

Json EraseRoad(Game& game, const Request& request) {
    // The deletion runs first, as an argument, and yields the sectors to report on; the survey
    // inside RoadAccessJson therefore sees the ground without those roads.
    return RoadAccessJson(game, DeleteRoad(game, request.Ints("ids")));
}

}  // namespace

void AddBuildingRoutes(Router& router) {
    router.Post("/v1/user/building", Build);
    router.Get("/v1/user/building/{id}", Sync);
    router.Put("/v1/user/building/{id}", Act);
    router.Post("/v1/user/building-repair", Mend);
    // The game turns a power plant with a PUT and every other service with a GET.
    router.Put("/v1/user/player-building/{id}", Turn);
    router.Get("/v1/user/player-building/{id}", Turn);

    router.Post("/v1/user/road", DrawRoad);
    router.Get("/v1/user/road/extra/4", EraseRoad);
}

}  // namespace tarvello::server
