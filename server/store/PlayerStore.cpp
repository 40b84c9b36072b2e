/*
 * Looks players up and saves them, each as one JSON document in a row of `players`. The
 * `FindBy...` queries differ only in what they compare, and all run through `Find`, which binds
 * the key and parses the document. `UnusedId` offers a number for a new player, and the first
 * `Save` under it makes his row.
 */
#include "server/store/PlayerStore.h"

#include <fmt/format.h>

#include "server/store/Archive.h"
#include "server/store/PlayerFile.h"

namespace tarvello::server {

PlayerStore::PlayerStore(const std::filesystem::path& file)
    : _file(file), _database(OpenPlayers(file)), _copier(KeepCopying, file, Database(file)) {}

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
    return Find(fmt::format("SELECT document FROM players "
                            "WHERE {} AND json_extract(document, '$.facebook_id') = ? ORDER BY id",
                            HasAccount),
                facebookId);
}

bool PlayerStore::HasLost(const std::string& deviceId) {
    return !deviceId.empty() && WasDamaged(_file);
}

// Reserves nothing: two calls without a `Save` in between give the same number.
int PlayerStore::UnusedId() {
    return std::stoi(_database.Run("SELECT IFNULL(MAX(id), 0) + 1 FROM players").value());
}

// A new row has no checksum, and is judged by the id in its document. An update computes one with
// the row's own `device_id`, which it leaves as it is.
void PlayerStore::Save(const Player& player) {
    std::string document;
    archive::Write(player, document);
    _database.Run("INSERT INTO players VALUES (?, ?, NULLIF(?, ''), ?, NULL) "
                  "ON CONFLICT (id) DO UPDATE SET token = excluded.token, document = excluded.document, "
                  "checksum = checksum(id, device_id, excluded.token, excluded.document)",
                  {player.Id, player.DeviceId, player.Token, document});
}

std::optional<Player> PlayerStore::Find(const std::string& sql, Database::Value key) {
    std::optional<std::string> document = _database.Run(sql, {key});
    if (!document) return std::nullopt;
    return archive::Read<Player>(Json::Parse(*document));
}

}  // namespace tarvello::server
