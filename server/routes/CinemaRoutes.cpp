/*
 * Serves the rewards for watching videos: one route lists them, one draws a reward and one hands
 * it out once the claim's signature matches.
 */
#include "server/base/Digest.h"
#include "server/routes/Routes.h"
#include "server/rules/Cinema.h"
#include "server/wire/GoodsJson.h"

namespace tarvello::server {

namespace {

constexpr char ClaimKey[] = "one ticket, one gift";  // The game has the same.

Json Rewards(Game& game, const Request&) {
    Json::Array awards;
    // Lists just the first award of each reward, so a reward must hold at least one.
    for (const Goods& reward : game.Tables.CinemaRewards) awards.push_back(AwardsJson(reward).Items().front());
    return awards;
}

Json Draw(Game& game, const Request&) {
    return AwardsJson(DrawCinemaReward(game));
}

Json Claim(Game& game, const Request& request) {
    // Must match the signed text byte for byte: token abc and time 17 give
    // {"access-token":"abc","time":17}, with no spaces and no quotes around the time.
    const std::string claim = R"({"access-token":")" + game.State.Token + R"(","time":)" + request.Text("time") + "}";
    Require(request.Text("hash") == Md5Hex(Md5Hex(claim) + ClaimKey), Status::BadRequest,
            "The claim's signature is wrong");
    return AwardsJson(ClaimCinemaReward(game));
}

}  // namespace

void AddCinemaRoutes(Router& router) {
    router.Get("/v1/gift/reward-video", Rewards);
    router.Put("/v1/gift/reward-video/1", Draw);
    router.Post("/v1/gift/reward-video", Claim);
}

}  // namespace tarvello::server
