#pragma once

#include <memory>
#include <string>
#include <vector>

#include "server/Fault.h"
#include "server/PlayerSnapshot.h"
#include "server/ServerOptions.h"

namespace tarvello::server {

/// The game server, running on threads of this process for as long as the object lives.
///
///     LocalServer server({.DataFolder = folder, .NewPlayers = {.Level = 4, .LessonsDone = true}});
///     Play(server.Url());
///     EXPECT_EQ(server.Snapshot().Coins, wallet.SoftCurrency());
class LocalServer {
public:
    /// Stands for the id of the player who logged in last.
    static constexpr int LatestPlayer = 0;

    /// Returns once requests are accepted. Throws when the balance is inconsistent, or the port or folder unusable
    /// or another server's.
    explicit LocalServer(ServerOptions options);
    ~LocalServer();

    /// Closes the port and every connection. Players and their tokens stay.
    void Stop();
    /// Listens again, on the same port.
    void Start();

    int Port() const;
    std::string Url() const;
    /// Bundles are at this address, followed by "/PLATFORM/NAME".
    std::string BundlesUrl() const;

    PlayerSnapshot Snapshot(int playerId = LatestPlayer) const;
    /// Changes a player behind the game's back: it learns of it at its next load.
    void Prepare(const PlayerSetup& setup, int playerId = LatestPlayer);

    void Inject(Fault fault);
    void ClearFaults();

    /// All requests since the last `ClearRequests`, if `KeepRequests` is set. Each is listed before its answer leaves.
    std::vector<LoggedRequest> Requests() const;
    void ClearRequests();

private:
    struct Parts;
    std::unique_ptr<Parts> _parts;
};

}  // namespace tarvello::server
