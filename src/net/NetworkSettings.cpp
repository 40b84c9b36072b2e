/*
 * Ties the settings to their keys in the stored data and works out which server is current. The
 * two address getters search the list anew at each call, so a change of CurrentServerName takes
 * effect at once. The keys are part of the data's format: renaming one cuts it off from data
 * already written.
 */
#include "net/NetworkSettings.h"

#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "platform/values/Find.h"
#include "platform/values/Text.h"
#include "platform/values/Utf8.h"

namespace tarvello {

void ServerAddressItem::Describe(Fields& fields) {
    fields("ServerName", ServerName)("GameServerUrl", GameServerUrl)("AssetBundlesUrl", AssetBundlesUrl);
}

void NetworkSettings::Describe(Fields& fields) {
    fields("UseCustomServer", UseCustomServer)("CurrentServerName", CurrentServerName)("ServersList", ServersList);
    fields("DisplayNames", DisplayNames);
    fields("SimulateNetwork", SimulateNetwork)("SimulateNetworkDelay", SimulateNetworkDelay);
    fields("NetworkTimeoutRequestTime", NetworkTimeoutRequestTime)("ServerTimeSyncInterval", ServerTimeSyncInterval);
    fields("PoorConnectionAverageMaxLatency", PoorConnectionAverageMaxLatency);
}

const ServerAddressItem* NetworkSettings::GetCurrentServerConfig() const {
    if (const auto* current = FindBy(ServersList, &ServerAddressItem::ServerName, CurrentServerName)) return current;
    Log::Error("Can't find server with name [{}] in servers list.", CurrentServerName);
    return nullptr;
}

std::string NetworkSettings::ServerAddress() const {
    const ServerAddressItem* server = GetCurrentServerConfig();
    return server ? server->GameServerUrl : "";
}

std::string NetworkSettings::AssetBundlesUrl() const {
    const ServerAddressItem* server = GetCurrentServerConfig();
    return server ? server->AssetBundlesUrl : "";
}

std::string NetworkSettings::ServerVersion() const {
    const auto displayed = DisplayNames.find(CurrentServerName);
    // Works from the names alone, so it does not need the server to be in the list. A server
    // displayed as "Beta" gives "b"; one named "Main" without a display name gives "m".
    return ToLower(Utf8::Substring(displayed == DisplayNames.end() ? CurrentServerName : displayed->second, 0, 1));
}

}  // namespace tarvello
