#include "server/store/PlayerStore.h"

#include "server/store/Archive.h"

namespace tarvello::server {

namespace {

namespace fs = std::filesystem;

fs::path Beside(const fs::path& file, const char* ending) {
    return file.string() + ending;
}

/// Reads all of it, since damage may lie in a row that nobody asks for until much later.
bool IsWhole(Database& database) {
    database.Run("EXPLAIN UPDATE players SET token = token");  // It reads the trigger, too.
    return database.Run("PRAGMA integrity_check(1)") == "ok" &&
           !database.Run("SELECT id FROM players LEFT JOIN checksums USING (id) "
                         "WHERE NOT json_valid(document) OR checksum <> checksum(device_id, token, document)");
}

/// An edit by hand drops the player's checksum, which the next `Save` writes again.
Database OpenWhole(const fs::path& file) {
    Database database(file);
    database.Run("CREATE TABLE IF NOT EXISTS players ("
                 "id INTEGER PRIMARY KEY, device_id TEXT NOT NULL UNIQUE, token TEXT UNIQUE, document TEXT NOT NULL)");
    database.Run("CREATE TABLE IF NOT EXISTS checksums (id INTEGER PRIMARY KEY, checksum INTEGER NOT NULL)");
    database.Run("CREATE TRIGGER IF NOT EXISTS edit AFTER UPDATE ON players "
                 "BEGIN DELETE FROM checksums WHERE id = old.id; END");
    database.Run("CREATE TABLE IF NOT EXISTS social_accounts (player INTEGER PRIMARY KEY, facebook_id TEXT UNIQUE)");
    if (!IsWhole(database)) throw DamagedDatabase(file.string() + " is damaged");
    database.Run("INSERT OR IGNORE INTO social_accounts "  // Of players whom a version without that table has stored.
                 "SELECT id, json_extract(document, '$.facebook_id') AS account FROM players WHERE account <> ''");
    return database;
}

void SetAside(const fs::path& file) {
    for (const char* part : {"", "-wal", "-shm"}) {
        std::error_code ignored;
        fs::rename(Beside(file, part), Beside(file, ".damaged") += part, ignored);
    }
}

void Restore(const fs::path& file, const fs::path& copy) try {
    SetAside(file);
    if (fs::exists(copy)) OpenWhole(copy).CopyTo(file);
} catch (const DamagedDatabase&) {
    // Then all that is left is to begin anew.
}

bool HasPlayers(Database& database) {
    return database.Run("SELECT id FROM players").has_value();
}

Database Open(const fs::path& file, bool& wasRestored) {
    const fs::path copy = Beside(file, ".copy");
    const bool hadPlayers = fs::exists(copy);
    try {
        if (fs::exists(file) || !hadPlayers) {
            Database database = OpenWhole(file);
            if (HasPlayers(database) || !hadPlayers) return database;
        }
    } catch (const DamagedDatabase&) {
        // The copy serves.
    }
    wasRestored = true;
    Restore(file, copy);
    return OpenWhole(file);
}

}  // namespace

PlayerStore::PlayerStore(const fs::path& file) : _copy(Beside(file, ".copy")), _database(Open(file, _wasRestored)) {
    Copy();
}

PlayerStore::~PlayerStore() {
    Copy();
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
    return Find("SELECT document FROM players JOIN social_accounts ON id = player WHERE facebook_id = ?", facebookId);
}

void PlayerStore::BindFacebookId(const Player& player) {
    _database.Run("INSERT OR REPLACE INTO social_accounts VALUES (?, ?)", {player.Id, player.FacebookId});
}

int PlayerStore::UnusedId() {
    return std::stoi(_database.Run("SELECT IFNULL(MAX(id), 0) + 1 FROM players").value());
}

void PlayerStore::Save(const Player& player) {
    std::string document;
    archive::Write(player, document);
    _database.Run("INSERT INTO players VALUES (?, ?, NULLIF(?, ''), ?) "
                  "ON CONFLICT (id) DO UPDATE SET token = excluded.token, document = excluded.document",
                  {player.Id, player.DeviceId, player.Token, document});
    _database.Run("INSERT OR REPLACE INTO checksums "
                  "SELECT id, checksum(device_id, token, document) FROM players WHERE id = ?",
                  {player.Id});
}

void PlayerStore::Copy() noexcept try {
    if (HasPlayers(_database) && IsWhole(_database)) _database.CopyTo(_copy);
} catch (const std::exception&) {
    // There may be no room for a copy, but there is a whole file to play on.
}

std::optional<Player> PlayerStore::Find(const char* sql, Database::Value key) {
    std::optional<std::string> document = _database.Run(sql, {key});
    if (!document) return std::nullopt;
    return archive::Read<Player>(Json::Parse(*document));
}

}  // namespace tarvello::server
