/*
 * Answers with the player's profile and handles logout, tutorial steps and hints. Profile gathers
 * the balances, social account, video limits and city into one object through the small Json
 * builders above it. The tutorial handlers change the state by a rule first and then answer from
 * the changed state.
 */
#include "server/routes/Routes.h"
#include "server/rules/Awards.h"
#include "server/rules/Lessons.h"
#include "server/rules/Restaurant.h"
#include "server/rules/Survey.h"
#include "server/rules/Videos.h"
#include "server/wire/GoodsJson.h"

namespace tarvello::server {
namespace {

// Happiness is not stored with the player but worked out by a fresh Survey of the city on each
// call. The land statistic is the number of entries in BoughtLand, not the entries themselves.
Json CityJson(const Game& game) {
    const Player& player = game.State;
    const Json statistics = Json::Object{{"produced_products", ProductsJson(player.Produced)},
                                         {"unlock_sub_sectors", std::ssize(player.BoughtLand)}};
    return Json::Object{
        {"id", player.Id}, {"name", player.CityName}, {"happiness", Survey(game).Happiness()}, {"stat", statistics}};
}

Json VideosJson(const Game& game) {
    Json::Object videos;
    for (const VideoPlacement placement : VideoPlacements) {
        // The keys are the enum's numbers as text, so renumbering VideoPlacement changes what the
        // game receives. The refill time is the same for every placement; only the count differs.
        videos.emplace_back(std::to_string(static_cast<int>(placement)),
                            Json::Object{{"count", VideosLeft(game, placement)}, {"time", VideosRefilledAt(game)}});
    }
    return videos;
}

Json SocialAccountsJson(const Player& player) {
    // Without a linked account the answer is an object with no members, not one with an empty id.
    if (player.FacebookId.empty()) return Json::Object();
    return Json::Object{{"facebook", player.FacebookId}};
}

Json Profile(Game& game, const Request&) {
    const Player& player = game.State;
    // The times here run in different directions: seconds_since_registration counts up, so Now
    // 1000 and RegisteredAt 400 give 600, while finish_cooldown_energy is the time still left
    // until EnergyFullAt.
    return Json::Object{{"id", player.Id},
                        {"level", player.Level},
                        {"experience", player.Experience},
                        {"kivo_coins", player.Coins},
                        {"premium_coins", player.Premium},
                        {"gold", player.Gold},
                        {"kivo_gems", player.Gems},
                        {"user_products", ProductsJson(player.Products)},
                        {"max_trade_slots", 0},
                        {"tutorial_step", player.TutorialStep},
                        {"social_networks", SocialAccountsJson(player)},
                        {"watch_video", VideosJson(game)},
                        {"city", CityJson(game)},
                        {"daily_bonus_day", player.BonusDay},
                        {"daily_bonus_collected_at", SecondsSinceDailyBonus(game)},
                        {"seconds_since_registration", game.Now - player.RegisteredAt},
                        {"burger_energy", BurgerEnergy(game)},
                        {"finish_cooldown_energy", game.SecondsUntil(player.EnergyFullAt)}};
}

Json LogOut(Game& game, const Request&) {
    game.State.Token.clear();
    return true;
}

Json JumpTutorial(Game& game, const Request& request) {
    JumpToTutorialStep(game, request.Int("step"));
    // Reads the step back from the state, so the game learns where the rule left it, not merely
    // what it asked for.
    return game.State.TutorialStep;
}

Json Hints(Game& game, const Request&) {
    Json::Array hints;
    // Hints are numbered from 1 up to and including HintCount, and the number serves as both id
    // and type. Finished and open hints are both listed; membership in HintsDone makes the status.
    for (int hint = 1; hint <= HintCount; ++hint) {
        hints.emplace_back(Json::Object{{"id", hint},
                                        {"player_id", game.State.Id},
                                        {"hint_type", hint},
                                        {"status", game.State.HintsDone.contains(hint)}});
    }
    return hints;
}

Json HintDone(Game& game, const Request& request) {
    CompleteHint(game, request.Int("hint"));
    // Answers with the full list, built after the change, so the new status is in it.
    return Hints(game, request);
}

}  // namespace

void AddProfileRoutes(Router& router) {
    router.Get("/v1/user", Profile);
    // Gives the server's current time. The literal 0 is part of the path, not a player id.
    router.Get("/v1/user/0", [](Game& game, const Request&) -> Json { return game.Now; });
    router.Post("/v1/auth/logout", LogOut);

    router.Post("/v1/user/tutorial", [](Game& game, const Request&) -> Json { return CompleteTutorialStep(game); });
    router.Put("/v1/user/tutorial/{step}", JumpTutorial);
    router.Get("/v1/tutorial/player-hints", Hints);
    router.Put("/v1/tutorial/player-hints/{hint}", HintDone);
}

}  // namespace tarvello::server
