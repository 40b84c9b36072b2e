#pragma once

#include <atomic>

#include <gmock/gmock.h>

#include "server/Client.h"
#include "server/LocalServer.h"

namespace tarvello::server {

// Ids of the shipped balance.
constexpr int Town = 1, Industry = 3, Farm = 5;
constexpr int Warehouse = 27, CityHall = 28, Road = 31, Apartments = 56, Hospital = 58, School = 69, Smelter = 97,
              Mine = 105, Field = 127, Duplex = 142, Cottage = 143, PowerPlant = 148, Casino = 150;
constexpr int IronOre = 157, Stone = 158, Logs = 159, Wheat = 177, RoofTiles = 326, IronBar = 327, Planks = 330,
              Glass = 332, LandDeed = 424, Paint = 427;
constexpr int TopRight = 2, BottomLeft = 3, TopLeft = 4;

/// A folder of its own for one test.
class ScratchFolder {
public:
    ScratchFolder();
    ~ScratchFolder();

    /// A copy of the shipped balance in which the first `text` of `file` is replaced.
    std::filesystem::path ChangedBalance(const std::string& file, const std::string& text,
                                         const std::string& replacement) const;

    const std::filesystem::path Path;
};

/// A server on a clock of the test's, and one player who talks to it over HTTP.
class ServerFixture : public testing::Test {
protected:
    /// Starts the server, in place of the one before, and logs the player in.
    void Begin(PlayerSetup setup = {});
    void Wait(int seconds);

    /// The request must succeed.
    Json Ask(const std::string& request, const std::string& form = "");
    /// Returns the status. The request must leave the player as it was.
    int Refused(const std::string& request, const std::string& form = "");

    static std::string Order(int type, int sector, int x, int y);
    int Build(int type, int sector, int x, int y) {
        return Ask("POST /v1/user/building", Order(type, sector, x, y)).Int();
    }
    Json Sync(int mapId);
    Json Act(int mapId, const std::string& action);
    static std::string BuildingPath(int mapId) { return "/v1/user/building/" + std::to_string(mapId); }
    static std::string RoadOrder(int sector, const std::vector<std::pair<int, int>>& cells);

    PlayerSnapshot Me() const { return Server->Snapshot(); }
    /// The oldest building of a type.
    BuildingSnapshot My(int type) const;

    ScratchFolder Folder;
    std::atomic<std::int64_t> Now = 1'700'000'000;
    ServerOptions Options{
        .DataFolder = Folder.Path, .Clock = [this] { return Now.load(); }, .Seed = 1, .KeepRequests = true};
    std::optional<LocalServer> Server;
    std::optional<Client> Game;
};

/// Compares a value with JSON text, white space aside.
MATCHER_P(IsJson, text, "") {
    *result_listener << arg.Dump();
    return arg.Dump() == Json::Parse(text).Dump();
}

}  // namespace tarvello::server
