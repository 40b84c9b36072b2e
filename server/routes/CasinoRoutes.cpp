#include "server/routes/Routes.h"
#include "server/rules/Casino.h"
#include "server/rules/Videos.h"

namespace tarvello::server {

namespace {

Json Claim(Game& game, const Request&) {
    ClaimPrize(game);
    return true;
}

// There is no wait to end, since every spin is free.
Json WatchVideo(Game& game, const Request&) {
    SpendVideo(game, VideoPlacement::Casino);
    return true;
}

}  // namespace

void AddCasinoRoutes(Router& router) {
    router.Put("/v1/user/casino/0", [](Game& game, const Request&) -> Json { return SpinWheel(game); });
    router.Post("/v1/user/casino", Claim);
    router.Get("/v1/user/casino/extra/0", WatchVideo);
}

}  // namespace tarvello::server
