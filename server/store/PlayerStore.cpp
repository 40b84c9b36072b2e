#include "server/store/PlayerStore.h"

#include "server/balance/ConditionIds.h"
#include "server/store/Archive.h"

namespace tarvello::server {

PlayerStore::PlayerStore(const std::filesystem::path& file) : _database(file) {
    _database.Run("CREATE TABLE IF NOT EXISTS players ("
                  "id INTEGER PRIMARY KEY, device_id TEXT NOT NULL UNIQUE, token TEXT UNIQUE, document TEXT NOT NULL)");
}

std::optional<Player> PlayerStore::FindById(int id) {
    return Find("SELECT document FROM players WHERE id = ?", id);
}

std::optional<Player> PlayerStore::FindByDevice(const std::string& deviceId) {
    return Find("SELECT document FROM players WHERE device_id = ?", deviceId);
}

std::optional<Player> PlayerStore::FindByToken(const std::string& token) {
    return Find("SELECT document FROM players WHERE token = ?", token);
}

std::optional<Player> PlayerStore::FindByFacebookId(const std::string& facebookId) {
    return Find("SELECT document FROM players WHERE json_extract(document, '$.facebook_id') = ?", facebookId);
}

int PlayerStore::UnusedId() {
    return std::stoi(_database.Run("SELECT IFNULL(MAX(id), 0) + 1 FROM players").value());
}

void PlayerStore::Save(const Player& player) {
    const std::string document = archive::Write(player).Dump();
    _database.Run("INSERT INTO players VALUES (?, ?, NULLIF(?, ''), ?) "
                  "ON CONFLICT (id) DO UPDATE SET token = excluded.token, document = excluded.document",
                  {player.Id, player.DeviceId, player.Token, document});
}

std::optional<Player> PlayerStore::Find(const char* sql, Database::Value key) {
    std::optional<std::string> document = _database.Run(sql, {key});
    if (!document) return std::nullopt;
    auto player = archive::Read<Player>(Json::Parse(*document));
    RenumberGoals(player.GoalProgress);
    return player;
}

}  // namespace tarvello::server
