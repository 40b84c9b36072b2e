#pragma once

#include <chrono>
#include <cstdint>
#include <filesystem>
#include <functional>
#include <map>
#include <optional>
#include <string>

#include "server/PlayerSetup.h"

namespace tarvello::server {

/// A request that the server received, and what became of it.
struct LoggedRequest {
    std::string Method;
    std::string Path;                           // without the query
    std::map<std::string, std::string> Fields;  // of the query and the body, decoded
    int Status = 0;                             // 0 when a fault kept the answer back
    std::string Reason;                         // why it was refused
};

/// The `data` folder beside the running program.
std::filesystem::path ShippedData();
std::string BuiltVersion();

/// How a server is set up. Only `DataFolder` must be given. The functions are called on the server's threads.
struct ServerOptions {
    std::filesystem::path DataFolder;
    std::filesystem::path BalanceFolder = ShippedData() / "balance";
    std::filesystem::path BundlesFolder = ShippedData() / "streaming" / "AssetBundles";
    std::string Host = "127.0.0.1";
    int Port = 0;  // 0 takes a free one
    bool Cheats = false;
    std::string GameVersion = BuiltVersion();

    std::function<std::int64_t()> Clock;  // Unix seconds; the system's clock when empty
    std::optional<std::uint32_t> Seed;    // of the game's chances, never of tokens or device ids
    PlayerSetup NewPlayers;
    std::function<void(const LoggedRequest&)> OnAnswered;
    bool KeepRequests = false;                   // for `LocalServer::Requests`
    std::chrono::milliseconds Patience{30'000};  // for a request to arrive whole, and for the next one to begin
};

}  // namespace tarvello::server
