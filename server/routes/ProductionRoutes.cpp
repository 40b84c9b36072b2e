/*
 * Runs the jobs of factories and the crops of fields. Most handlers find the building by the
 * request's building_id and hand it to a production rule; Verify and Collect need only the job's
 * id. Crops are kept in the same Jobs list as factory jobs, which is why growth is read from the
 * first entry there.
 */
#include "server/routes/Routes.h"
#include "server/rules/Production.h"
#include "server/wire/BuildingJson.h"

namespace tarvello::server {
namespace {

Building& BuildingOf(Game& game, const Request& request) {
    return game.BuildingById(request.Int("building_id"));
}

Json Start(Game& game, const Request& request) {
    // The rule returns the job itself, so the id and the end time sent back are those it was
    // really given.
    const Job& job = StartJob(game, BuildingOf(game, request), request.Int("slot_id"), request.Int("product_id"));
    return Json::Object{{"id", job.Id}, {"time_left", game.SecondsUntil(job.EndsAt)}};
}

Json Verify(Game& game, const Request& request) {
    return Json::Object{{"time_left", SecondsLeftOfJob(game, request.Int("id"))}};
}

Json Collect(Game& game, const Request& request) {
    CollectJob(game, request.Int("job"));
    return true;
}

Json Skip(Game& game, const Request& request) {
    SkipJob(game, BuildingOf(game, request), request.Int("slot"));
    return true;
}

Json BuySlot(Game& game, const Request& request) {
    return OpenSlot(game, BuildingOf(game, request));
}

Json RunningJobs(Game& game, const Request&) {
    Json::Array buildings;
    for (Building& building : game.State.Buildings) {
        // Buildings without slots are left out, which keeps the crops of fields from this list,
        // and so are buildings with nothing in production.
        if (!game.TypeOf(building).HasSlots() || building.Jobs.empty()) continue;
        // Changes the building, hence the non-const loop, and has to come before SlotsJson reads
        // the jobs.
        SettleJobTimes(building);
        buildings.emplace_back(
            Json::Object{{"map_building_id", building.MapId}, {"production", SlotsJson(game, building)}});
    }
    return buildings;
}

Json Sow(Game& game, const Request& request) {
    Plant(game, BuildingOf(game, request), request.Int("product_id"));
    return true;
}

/// The game may ask after the harvest: a skipped crop can be reaped before its timer has ticked.
Json GrowthLeft(Game& game, const Request& request) {
    const std::vector<Job>& crops = BuildingOf(game, request).Jobs;
    // An empty list means the crop is already gone and gives 0; front() must not be reached then.
    return crops.empty() ? 0 : game.SecondsUntil(crops.front().EndsAt);
}

Json Ripen(Game& game, const Request& request) {
    Building& field = BuildingOf(game, request);
    // A request marked free passes only if the remaining time costs nothing: with a price of 2 it
    // is refused, with 0 it goes on. Without the mark the price is not looked at here, and CropOf
    // is not even called.
    Require(request.Field("free") != "1" || game.SkipPrice(CropOf(game, field).EndsAt) == 0, Status::NotAvailable,
            "This skip is not free");
    SkipGrowth(game, field);
    return true;
}

Json Reap(Game& game, const Request& request) {
    Harvest(game, BuildingOf(game, request));
    return true;
}

}  // namespace

void AddProductionRoutes(Router& router) {
    router.Post("/v1/factory/production", Start);
    router.Get("/v1/factory/production", Verify);
    router.Put("/v1/factory/warehouse/{job}", Collect);
    router.Get("/v1/factory/production-skip/extra/{building_id}", Skip);
    router.Put("/v1/user/product/{building_id}", BuySlot);
    router.Get("/v1/user/status-effects/production", RunningJobs);

    // Sowing takes building_id from the request's own fields, since its path has no placeholder
    // for it.
    router.Post("/v1/factory/agricultural-field", Sow);
    router.Get("/v1/factory/agricultural-field/{building_id}", GrowthLeft);
    router.Put("/v1/factory/agricultural-field/{building_id}", Reap);
    router.Get("/v1/factory/agricultural-skip/extra/{building_id}", Ripen);
}

}  // namespace tarvello::server
