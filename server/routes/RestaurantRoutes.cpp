/*
 * Deals a burger game against a made-up opponent, starts it, and judges the moves sent at the end;
 * energy can be bought or gained by a video. Deal shapes the dealt game for the client, while the
 * other handlers pass their fields straight to a restaurant rule.
 */
#include <array>

#include "server/routes/Routes.h"
#include "server/rules/Restaurant.h"

namespace tarvello::server {

namespace {

Json Deal(Game& game, const Request& request) {
    const BurgerGame& dealt = DealBurgerGame(game, request.Int("level"));

    // Burgers are numbered from 1 in the order dealt.
    int id = 0;
    const Json burgers = ArrayOf(dealt.Burgers, [&](const std::vector<int>& ingredients) {
        return Json::Object{{"id", ++id}, {"i", ArrayOf(ingredients)}};
    });
    Json::Object times;
    // Object keys must be text, so the size is converted; the seconds stay a number.
    for (const auto& [size, seconds] : dealt.OpponentSeconds) times.emplace_back(std::to_string(size), seconds);

    constexpr std::array LevelLeads{0, 1, 2};
    // Name and level are picked anew on each deal. The level is the player's own plus 0, 1 or 2,
    // so a player of level 7 meets an opponent of 7, 8 or 9, sent as text.
    const Json opponent = Json::Object{{"id", "0"},
                                       {"name", game.Pick(game.Tables.Restaurant.Opponents)},
                                       {"level", std::to_string(game.State.Level + game.Pick(LevelLeads))}};
    return Json::Object{{"profiles", opponent}, {"burgers", burgers}, {"ai", times}};
}

Json Start(Game& game, const Request& request) {
    StartBurgerGame(game, request.Int("level"));
    return true;
}

std::vector<BurgerMove> ReadMoves(const Json& events) {
    std::vector<BurgerMove> moves;
    // The order of the events is kept, and no events give an empty list.
    for (const Json& event : events.Items())
        moves.push_back({event["id_i"].Int(), event["id_b"].Int(), event["time"].Int()});
    return moves;
}

Json Finish(Game& game, const Request& request) {
    return FinishBurgerGame(game, request.Int("game-type"), request.Parsed("events", ReadMoves));
}

Json BuyEnergy(Game& game, const Request&) {
    BuyBurgerEnergy(game);
    return true;
}

Json WatchVideo(Game& game, const Request&) {
    GainBurgerEnergyByVideo(game);
    return true;
}

}  // namespace

void AddRestaurantRoutes(Router& router) {
    router.Get("/v1/challenge/restaurant/{level}", Deal);
    router.Put("/v1/challenge/restaurant/{level}", Start);
    router.Post("/v1/challenge/restaurant", Finish);
    router.Get("/v1/challenge/restaurant/option/1", BuyEnergy);
    router.Get("/v1/challenge/restaurant/extra/1", WatchVideo);
}

}  // namespace tarvello::server
