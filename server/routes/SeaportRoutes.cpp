/*
 * Runs the seaport's orders: sending, shuffling and skipping the wait, with variants for the
 * tutorial. Each handler calls one rule and then answers with Desk, which writes all berths as
 * they stand after the change. The tutorial opens and shuffles by rules of its own but sends
 * orders through the normal handler.
 */
#include "server/routes/Routes.h"
#include "server/rules/Seaport.h"

namespace tarvello::server {

namespace {

// The parameter is an entry of a map, hence the const key; it fits both the needs and the
// materials of a berth.
Json CountJson(const std::pair<const int, int>& entry) {
    return Json::Object{{"product_id", entry.first}, {"count", entry.second}};
}

// The game pays "products". "product" only names the order's reward in its reports.
Json AwardsJson(const SeaportBerth& berth) {
    // The first material stands for the reward in "product", and the check keeps begin() from
    // being dereferenced when there is none. "products" is then simply an empty array.
    return Json::Object{{"coins", berth.Coins},
                        {"exp", berth.Experience},
                        {"product", berth.Materials.empty() ? Json{} : CountJson(*berth.Materials.begin())},
                        {"products", ArrayOf(berth.Materials, CountJson)}};
}

Json Desk(const Game& game) {
    const SeaportRules& rules = game.Tables.Seaport;
    Json::Array orders;
    for (const SeaportBerth& berth : game.State.Seaport) {
        // Position is counted before the entry is added, so the first berth gets 1. Despite its
        // name, left_time carries the moment the wait ends, not the seconds remaining: with Now at
        // 500, an end at 560 is sent as 560, and an end at 500 or earlier as 0.
        orders.emplace_back(Json::Object{{"id", berth.OrderId},
                                         {"position", std::ssize(orders) + 1},
                                         {"count_free_shuffle_left", berth.FreeSkips},
                                         {"count_free_shuffle_total", rules.FreeSkips},
                                         {"awards", AwardsJson(berth)},
                                         {"products", ArrayOf(berth.Needs, CountJson)},
                                         {"left_time", berth.WaitEndsAt > game.Now ? Time{berth.WaitEndsAt} : 0}});
    }
    // The price is for skipping a full shuffle time, the same for every berth however little of
    // its wait is left.
    return Json::Object{{"orders", orders},
                        {"skip_price", game.Tables.SkipPrice(rules.ShuffleSeconds)},
                        {"shuffle_time", rules.ShuffleSeconds},
                        {"created_at", Time{game.State.RegisteredAt}}};
}

Json Load(Game& game, const Request&) {
    // Comes before Desk, so that orders set up by opening are in the first answer.
    OpenSeaport(game);
    return Desk(game);
}

Json Send(Game& game, const Request& request) {
    SendSeaportOrder(game, request.Int("order"));
    return Desk(game);
}

Json Shuffle(Game& game, const Request& request) {
    ShuffleSeaportOrder(game, request.Int("order"));
    return Desk(game);
}

Json SkipWait(Game& game, const Request& request) {
    // Only type 1 counts as true; any other number is false.
    SkipSeaportWait(game, request.Int("order"), request.Int("type") == 1);
    return Desk(game);
}

Json LoadLesson(Game& game, const Request& request) {
    OpenSeaportLesson(game, request.Int("material"));
    return Desk(game);
}

Json ShuffleLesson(Game& game, const Request& request) {
    ShuffleSeaportLesson(game, request.Int("position"), request.Int("material"));
    return Desk(game);
}

}  // namespace

void AddSeaportRoutes(Router& router) {
    router.Get("/v1/user/seaport", Load);
    router.Put("/v1/user/seaport/{order}", Send);
    // Shuffling answers to GET as well as POST, so even a GET on this path changes the state.
    router.Get("/v1/user/seaport/extra/{order}", Shuffle);
    router.Post("/v1/user/seaport/extra/{order}", Shuffle);
    router.Post("/v1/user/seaport/skip-wait/{order}", SkipWait);

    router.Get("/v1/tutorial/seaport/{material}", LoadLesson);
    router.Put("/v1/tutorial/seaport/{order}", Send);
    router.Post("/v1/tutorial/seaport/shuffle/{material}", ShuffleLesson);
}

}  // namespace tarvello::server
