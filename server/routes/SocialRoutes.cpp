/*
 * Links a Facebook account to the current city. If another city already has that account, nothing
 * is changed and the answer describes that city instead.
 */
#include "server/routes/Routes.h"
#include "server/rules/Survey.h"
#include "server/store/PlayerStore.h"

namespace tarvello::server {

namespace {

// Counted in bytes: 128 are accepted, 129 refused.
constexpr std::size_t LongestSocialId = 128;

/// Anybody may name any account, so this gives away no key to the city.
Json OtherCityJson(const Game& game, Player& owner) {
    // A Game cannot be built without dice, so it gets a set of its own and the current player's
    // dice stay untouched.
    Dice unused;
    const Game theirs(game.Tables, owner, unused, game.Now);
    return Json::Object{{"city_name", owner.CityName},
                        {"city_id", owner.Id},
                        {"level", owner.Level},
                        {"population", Survey(theirs).Residents()}};
}

Json BindAccount(PlayerStore& players, Game& game, const Request& request) {
    const std::string socialId = request.Text("social_id");
    Require(request.Text("type") == "facebook", Status::BadRequest, "There is no such network");
    Require(!socialId.empty() && socialId.size() <= LongestSocialId, Status::BadRequest, "The social id is malformed");

    std::optional<Player> owner = players.FindByFacebookId(socialId);
    // The player's own account passes this test, so linking it a second time succeeds.
    if (owner && owner->Id != game.State.Id) return Json::Object{{"object", OtherCityJson(game, *owner)}};

    game.State.FacebookId = socialId;
    return Json::Object{{"access_token", game.State.Token}};
}

}  // namespace

void AddSocialRoutes(Router& router, PlayerStore& players) {
    // The store is captured by reference and must outlive the router.
    router.Post("/v1/user/social-networking",
                [&players](Game& game, const Request& request) { return BindAccount(players, game, request); });
}

}  // namespace tarvello::server
