#pragma once

#include <mutex>

#include "server/PlayerSnapshot.h"
#include "server/ServerOptions.h"
#include "server/routes/Router.h"
#include "server/store/PlayerStore.h"

namespace tarvello::server {

/// Answers requests one at a time. Each is checked, applied in one transaction and only then answered; one that is
/// refused changes nothing.
class GameService {
public:
    explicit GameService(const ServerOptions& options);

    Response Answer(const Request& request);

    /// A `playerId` of 0 is the player who logged in last.
    PlayerSnapshot Snapshot(int playerId);
    void Prepare(const PlayerSetup& setup, int playerId);

private:
    Response Route(Request request);
    Response LogIn(const Request& request);
    Player NewPlayer();
    Player Find(int playerId);

    /// Brings the player up to the present, runs `action` and stores what has changed.
    void Play(Player player, std::optional<Time> sentAt, const std::function<void(Game&)>& action);
    Time Now() const;

    const ServerOptions _options;
    const Balance _balance;
    PlayerStore _store;
    Dice _dice;
    Router _router;
    int _latestPlayer = 0;
    std::mutex _mutex;
};

}  // namespace tarvello::server
