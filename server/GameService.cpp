/*
 * Answers the game's requests from a balance, a store of players and a router. `Answer` takes the
 * lock and opens a transaction, `Route` checks the request and finds its player, and `Play` brings
 * the player up to date, runs the operation and saves what changed. Login goes round the checks
 * and `Play`, as it hands out the token that the other operations need. `Snapshot` and `Prepare`
 * reach the same players from outside the router and take the same lock, so they must not be
 * called from within an operation.
 */
#include "server/GameService.h"

#include <fmt/format.h>

#include "server/balance/LoadBalance.h"
#include "server/base/Digest.h"
#include "server/routes/Routes.h"
#include "server/rules/Food.h"
#include "server/rules/Goals.h"
#include "server/rules/NewCity.h"
#include "server/rules/StatusEffects.h"
#include "server/rules/Taxes.h"
#include "server/store/Archive.h"
#include "server/wire/Snapshot.h"

namespace tarvello::server {
namespace {

constexpr std::size_t LongestDeviceId = 128;

// The hash is the MD5, taken twice, of the token followed by the time. An empty time is refused
// even if the hash fits, since `Route` goes on to read it as the moment of sending.
void CheckSignature(const Request& request) {
    const std::string time = request.Header("time");
    const std::string expected = Md5Hex(Md5Hex(request.Header("access-token") + time));
    Require(!time.empty() && request.Header("hash") == expected, Status::Unauthorized, "The signature is wrong");
}

/// A player's city has the player's id.
void CheckOwnership(const Player& player, const Request& request) {
    // An id that is left out passes, but each one that is given has to match.
    for (const std::string& id : {request.Header("city-id"), request.Field("city_id"), request.Field("player_id")}) {
        Require(id.empty() || ParseInteger(id) == player.Id, Status::Forbidden, "That is another player's city");
    }
}

/// When the clock has been ahead and is put right, no wait may grow by the difference.
void FollowClockBack(Game& game) {
    // If the player was saved at 1000 and it is now 900, a moment of 1300 becomes 1200, and the
    // wait is 300 as before.
    const Time back = game.State.SavedAt - game.Now;
    if (back > 0) archive::ForEachMoment(game.State, [back](auto& moment) { moment -= back; });
}

/// Applies what has happened since the player's last request.
void CatchUp(Game& game) {
    // Must come first, because the other steps compare the player's moments with the present.
    FollowClockBack(game);
    FollowFood(game);
    EndEffectsDueBy(game, game.Now);
}

}  // namespace

// `NewPlayer` already uses the options, the balance and the dice, so these must be ready before
// the body runs. The login route holds `this`, so the service has to stay where it is.
GameService::GameService(const ServerOptions& options)
    : _options(options),
      _balance(LoadBalance(options.BalanceFolder)),
      _store(options.DataFolder / "players.sqlite"),
      _dice(options.Seed ? *options.Seed : std::random_device()()) {
    NewPlayer();  // A start city that cannot be built is reported now, not at the first login.

    _router.Open("POST", "/v1/auth/login", [this](const Request& request) { return LogIn(request); });
    AddTableRoutes(_router, _balance);
    AddBundleRoutes(_router, options.BundlesFolder);
    AddProfileRoutes(_router);
    AddCityRoutes(_router);
    AddBuildingRoutes(_router);
    AddProductionRoutes(_router);
    AddPurchaseRoutes(_router);
    AddRestaurantRoutes(_router);
    AddCasinoRoutes(_router);
    AddCinemaRoutes(_router);
    AddSeaportRoutes(_router);
    AddBazaarRoutes(_router);
    AddQuestRoutes(_router);
    AddGiftRoutes(_router);
    AddSocialRoutes(_router, _store);
    AddMetroRoutes(_router);
    AddFoodRoutes(_router);
    if (options.Cheats) AddCheatRoutes(_router);
}

// The lock spans the whole request, as requests share the store, the dice and `_latestPlayer`. An
// exception skips the commit and becomes a response, with the general kind caught last.
Response GameService::Answer(const Request& request) {
    const std::scoped_lock lock(_mutex);
    try {
        Transaction transaction = _store.Begin();
        Response response = Route(request);
        transaction.Commit();
        return response;
    } catch (const Refusal& refusal) {
        return Response::Refused(refusal.Code, refusal.what());
    } catch (const DatabaseError& error) {
        return Response::Refused(Status::DatabaseFailure, error.what());
    } catch (const std::exception& error) {
        return Response::Refused(Status::ServerError, error.what());
    }
}

// Catches up on a copy that is not saved, so looking at a player leaves the stored one as it was.
PlayerSnapshot GameService::Snapshot(int playerId) {
    const std::scoped_lock lock(_mutex);
    Player player = Find(playerId);
    Game game(_balance, player, _dice, Now());
    CatchUp(game);
    return TakeSnapshot(game);
}

// Unlike in `Answer`, exceptions reach the caller, such as the one for an unknown player.
void GameService::Prepare(const PlayerSetup& setup, int playerId) {
    const std::scoped_lock lock(_mutex);
    Transaction transaction = _store.Begin();
    Play(Find(playerId), std::nullopt, [&](Game& game) { ApplySetup(game, setup); });
    transaction.Commit();
}

Response GameService::Route(Request request) {
    const Router::Route* route = _router.Match(request);
    if (route && route->ForAnyone) return route->ForAnyone(request);

    CheckSignature(request);
    std::optional<Player> player = _store.FindByToken(request.Header("access-token"));
    Require(player.has_value(), Status::Unauthorized, "The token is unknown, or a newer login has replaced it");
    // Checked only now, so a request with a bad signature or token is told so even when its path
    // doesn't exist.
    Require(route != nullptr, Status::NotFound, "There is no such operation");
    CheckOwnership(*player, request);

    Response response;
    // If the operation refuses, its exception leaves `Play` before the save. Achievements are
    // noted inside the action, so they are saved along with what earned them.
    Play(std::move(*player), ParseInteger(request.Header("time")), [&](Game& game) {
        response = route->ForPlayer(game, request);
        NoteAchievementsReached(game);
    });
    return response;
}

Response GameService::LogIn(const Request& request) {
    const std::string deviceId = request.Text("device_id");
    Require(deviceId.size() <= LongestDeviceId, Status::BadRequest, "The device id is too long");

    std::optional<Player> player = _store.FindByDevice(deviceId);
    if (!player) {
        player = NewPlayer();
        player->Id = _store.UnusedId();
        player->DeviceId = deviceId.empty() ? SecretHex() : deviceId;
        player->Restored = _store.HasLost(deviceId);
    }
    // Cleared before the save, so that only this login reports the restoration and the next one
    // doesn't repeat it.
    const bool wasRestored = std::exchange(player->Restored, false);
    // Replaces the saved token, so requests with the previous one no longer find a player.
    player->Token = SecretHex();
    _store.Save(*player);
    _latestPlayer = player->Id;

    Json::Object answer{{"access_token", player->Token},
                        {"id", std::to_string(player->Id)},
                        {"time", std::to_string(Now())},
                        {"device_id", player->DeviceId},
                        {"version", _options.GameVersion}};
    if (wasRestored) answer.emplace_back("restored", "true");
    return Json(std::move(answer));
}

// The result has no id, device or token yet; `LogIn` fills them in before it saves.
Player GameService::NewPlayer() {
    Player player;
    Game game(_balance, player, _dice, Now());
    FoundCity(game);
    ApplySetup(game, _options.NewPlayers);
    UpdateTaxRate(game);
    return player;
}

// An id of 0 stands for whoever logged in last.
Player GameService::Find(int playerId) {
    std::optional<Player> player = _store.FindById(playerId == 0 ? _latestPlayer : playerId);
    if (!player) throw std::invalid_argument(fmt::format("Player {} has not logged in", playerId));
    return std::move(*player);
}

void GameService::Play(Player player, std::optional<Time> sentAt, const std::function<void(Game&)>& action) {
    // Copied before catching up, so that what happened in the meantime is saved even if the action
    // itself only reads.
    const Player before = player;
    Game game(_balance, player, _dice, Now(), sentAt);
    CatchUp(game);
    action(game);
    if (player == before) return;

    UpdateTaxRate(game);
    // Set after the comparison, as a new time would otherwise make every request count as a
    // change.
    player.SavedAt = game.Now;
    _store.Save(player);
}

Time GameService::Now() const {
    using std::chrono::system_clock;
    return _options.Clock ? _options.Clock() : system_clock::to_time_t(system_clock::now());
}

}  // namespace tarvello::server
