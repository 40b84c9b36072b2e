#pragma once

#include <map>
#include <string>
#include <vector>

namespace tarvello {

class Fields;

struct ServerAddressItem {
    void Describe(Fields& fields);

    std::string ServerName;
    std::string GameServerUrl;
    std::string AssetBundlesUrl;
};

/// The known game servers, which of them is played against, and how patient the game is with it.
struct NetworkSettings {
    void Describe(Fields& fields);

    /// Null, with an error, when the list has no server of the current name; the addresses are then empty.
    const ServerAddressItem* GetCurrentServerConfig() const;
    std::string ServerAddress() const;
    std::string AssetBundlesUrl() const;

    /// One letter, shown after the build's version.
    std::string ServerVersion() const;

    bool UseCustomServer = false;  ///< Takes the address from the preference "custom_server".
    std::string CurrentServerName;
    std::vector<ServerAddressItem> ServersList;
    std::map<std::string, std::string> DisplayNames;  ///< Of servers that the player knows by another name.
    bool SimulateNetwork = false;

    // In seconds.
    float SimulateNetworkDelay = 0;
    int NetworkTimeoutRequestTime = 10;
    int ServerTimeSyncInterval = 10;
    float PoorConnectionAverageMaxLatency = 1.5f;
};

}  // namespace tarvello
