/*
 * Runs one server and one client per test on a clock that only the test moves. Begin builds both
 * from Options and logs in; Ask, Refused and the helpers that format requests then go through that
 * client, while Me and My read the server's state directly.
 */
#include "server/ServerFixture.h"

#include <fstream>

#include "server/base/Digest.h"
#include "server/base/Find.h"
#include "server/base/Text.h"

namespace tarvello::server {

ScratchFolder::ScratchFolder() : Path(std::filesystem::temp_directory_path() / ("tarvello-" + SecretHex())) {
    std::filesystem::create_directories(Path);
}

// The fixture declares its folder before the server, so the server is destroyed first and no
// longer uses the files when they go.
ScratchFolder::~ScratchFolder() {
    std::filesystem::remove_all(Path);
}

std::filesystem::path ScratchFolder::ChangedBalance(const std::string& file, const std::string& text,
                                                    const std::string& replacement) const {
    const std::filesystem::path folder = Path / "balance";
    // Copying onto files that exist would fail, so an earlier copy goes first.
    std::filesystem::remove_all(folder);
    std::filesystem::copy(ShippedData() / "balance", folder);
    // The file is read before the stream below empties it. If the text is not found, replace
    // throws out_of_range, so a test cannot run on an unchanged balance by mistake.
    std::string content = ReadFile(folder / file).value();
    std::ofstream(folder / file) << content.replace(content.find(text), text.size(), replacement);
    return folder;
}

void ServerFixture::Begin(PlayerSetup setup) {
    Options.NewPlayers = std::move(setup);
    // emplace destroys the old server before it builds the new one, which frees the data folder
    // that both claim.
    Server.emplace(Options);
    Game.emplace(Server->Url());
    Game->Time = Now;
    Game->LogIn("tester");
}

void ServerFixture::Wait(int seconds) {
    Now += seconds;
    // Client and server clocks move together; a test that wants them apart sets Game->Time itself.
    Game->Time += seconds;
}

Json ServerFixture::Ask(const std::string& request, const std::string& form) {
    const Reply reply = Game->Send(request, form);
    if (reply.Status != 200)
        throw std::runtime_error(fmt::format("{} {}: {} {}", request, form, reply.Status, reply.Body));
    return reply.Parsed();
}

int ServerFixture::Refused(const std::string& request, const std::string& form) {
    const PlayerSnapshot before = Me();
    const int status = Game->Send(request, form).Status;
    EXPECT_TRUE(Me() == before) << request << " " << form << " changed the player";
    return status;
}

std::string ServerFixture::Order(int type, int sector, int x, int y) {
    return fmt::format("building_id={}&business_sector_id={}&city_id=1&x={}&y={}", type, sector, x, y);
}

Json ServerFixture::Sync(int mapId) {
    return Ask("GET " + BuildingPath(mapId))["model"];
}

Json ServerFixture::Act(int mapId, const std::string& action) {
    return Ask("PUT " + BuildingPath(mapId), "action=" + action)["model"];
}

std::string ServerFixture::RoadOrder(int sector, const std::vector<std::pair<int, int>>& cells) {
    std::vector<std::string> escaped;
    // The cells travel as percent-encoded JSON: {1, 7} becomes {"x":1,"y":7} once decoded.
    for (const auto& [x, y] : cells) escaped.push_back(fmt::format("%7b%22x%22%3a{}%2c%22y%22%3a{}%7d", x, y));
    return fmt::format("city_id=1&business_sector_id={}&coordinates=%5b{}%5d&building_id={}", sector,
                       fmt::join(escaped, "%2c"), Road);
}

BuildingSnapshot ServerFixture::My(int type) const {
    const PlayerSnapshot me = Me();
    const BuildingSnapshot* building = FindBy(me.Buildings, &BuildingSnapshot::Type, type);
    if (!building) throw std::runtime_error(fmt::format("The city has no building of type {}", type));
    // A copy, because the snapshot it points into ends with this method.
    return *building;
}

}  // namespace tarvello::server
