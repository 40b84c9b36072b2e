#include "server/store/PlayerFile.h"

#include <condition_variable>
#include <cstdio>

#include <fmt/format.h>

#include "server/base/Digest.h"
#include "server/store/Archive.h"
#include "server/store/Player.h"

namespace tarvello::server {
namespace {

namespace fs = std::filesystem;

constexpr std::chrono::seconds LongestPause{60};

// Conditions for a row of `players`. An edit by hand drops its checksum, and so is believed.
constexpr const char* IsReadable = "player_id(document) = id";
constexpr const char* IsWhole = "IFNULL(checksum = checksum(id, device_id, token, document), player_id(document) = id)";

/// None is 0.
std::int64_t PlayerId(const std::string& document) try {
    return archive::Read<Player>(Json::Parse(document)).Id;
} catch (const std::exception&) {
    return 0;
}

void Report(const std::string& line) {
    std::fputs((line + '\n').c_str(), stderr);
}

fs::path Beside(const fs::path& file, const std::string& ending) {
    return file.string() + ending;
}

Database Open(const fs::path& file) {
    Database database(file);
    database.Define("checksum", [](const std::string& row) -> std::int64_t { return Crc32(row); });
    database.Define("player_id", PlayerId);
    database.Run("CREATE TABLE IF NOT EXISTS players (id INTEGER PRIMARY KEY, device_id TEXT NOT NULL UNIQUE, "
                 "token TEXT UNIQUE, document TEXT NOT NULL, checksum INTEGER)");
    // An earlier version kept the checksums, and the accounts, in tables of their own.
    if (!database.Run("SELECT * FROM pragma_table_info('players') WHERE name = 'checksum'"))
        for (const char* change :
             {"DROP TRIGGER IF EXISTS edit", "DROP TRIGGER IF EXISTS replacement", "DROP TABLE IF EXISTS checksums",
              "DROP TABLE IF EXISTS social_accounts", "ALTER TABLE players ADD checksum INTEGER"})
            database.Run(change);
    return database;
}

/// Reads all of it, since damage may lie in a row that nobody asks for until much later.
bool IsWholeFile(const fs::path& file) try {
    Database database = Open(file);
    database.Run("EXPLAIN UPDATE players SET id = 0");  // It parses the trigger, too.
    return database.Run("PRAGMA integrity_check(1)") == "ok" &&
           !database.Run(fmt::format("SELECT id FROM players WHERE NOT {}", IsWhole));
} catch (const DamagedDatabase&) {
    return false;
}

bool IsLost(const fs::path& file) {
    return !fs::exists(file) || fs::is_empty(file);
}

/// Takes over whoever is whole in another file, or known only there, and drops whoever has gone from it.
void Update(const fs::path& file, const fs::path& source) {
    if (IsLost(source)) return;
    Open(source);  // ATTACH alone would not tell unreadable from damaged.
    Database database = Open(file);
    database.Run("ATTACH ? AS source", {source.native()});
    const auto take = [&](const std::string& which) {
        constexpr const char* Sql = R"(
            INSERT OR REPLACE INTO players SELECT * FROM source.players AS new
            WHERE {} AND (device_id, token, document) IS NOT
                (SELECT device_id, token, document FROM main.players AS old WHERE old.id = new.id)
            AND ({} OR id NOT IN (SELECT id FROM main.players) AND {}))";
        database.Run(fmt::format(Sql, which, IsWhole, IsReadable));
    };
    try {
        take("TRUE");
    } catch (const DamagedDatabase&) {  // A row that cannot be read has ended the statement.
        const Json ids = Json::Parse(database.Run("SELECT json_group_array(id) FROM source.players").value());
        for (const Json& id : ids.Items()) try {
                take("id = " + id.Dump());
            } catch (const DamagedDatabase&) {
            }
    }
    database.Run("DELETE FROM players WHERE id NOT IN (SELECT id FROM source.players) "
                 "AND device_id NOT IN (SELECT device_id FROM source.players)");  // Damage hides nobody from both.
}

/// Returns where it is now. It also keeps its own name, until another file takes that over: a kill in between would
/// leave none, and set everybody back to the copy.
fs::path SetAside(const fs::path& file) {
    fs::path place = Beside(file, ".damaged");
    for (int count = 2; fs::exists(place); ++count) place = Beside(file, fmt::format(".damaged{}", count));
    for (const char* part : {"-wal", "-shm", "-journal"})
        if (fs::exists(Beside(file, part))) fs::rename(Beside(file, part), Beside(place, part));
    std::error_code hasNoLinks;
    fs::create_hard_link(file, place, hasNoLinks);
    if (hasNoLinks && fs::exists(file)) fs::rename(file, place);
    return place;
}

/// Begins with the copy's players, and takes over all that the file still knows better.
void Replace(const fs::path& file, const fs::path& copy) try {
    const fs::path draft = Beside(file, ".new");
    fs::remove(draft);
    for (const fs::path& source : {copy, file}) try {
            Open(draft).Run("UPDATE players SET document = json_set(document, '$.restored', json('true'))");
            Update(draft, source);
        } catch (const UnreadableDatabase&) {
            if (source == copy || !fs::exists(copy)) throw;  // The disk may come back.
        } catch (const DamagedDatabase&) {
            // Then the other has to do.
        }
    // All of it is believed from now on.
    Open(draft).Run("UPDATE players SET checksum = checksum(id, device_id, token, document)");
    const auto restored =
        Database(draft).Run("SELECT group_concat('Player ' || id || ' is restored from the copy', char(10)) "
                            "FROM players WHERE json_extract(document, '$.restored')");
    const fs::path damaged = SetAside(file);
    fs::rename(draft, file);
    // Last: a kill while nobody reads it would leave no file, and set everybody back to the copy.
    if (restored) Report(*restored);
    Report(fmt::format("{} was lost or damaged, and is replaced. What was left of it, if anything, is {}",
                       file.string(), damaged.string()));
} catch (const DatabaseError&) {
    fs::remove(Beside(file, ".new"));  // It may have taken the last room.
    throw;
}

}  // namespace

Database OpenPlayers(const fs::path& file) {
    const fs::path copy = Beside(file, ".copy");
    const bool isLost = IsLost(file);
    if (isLost ? fs::exists(copy) : !IsWholeFile(file)) try {
            Replace(file, copy);
        } catch (const DatabaseError& error) {
            if (isLost) throw;
            Report(fmt::format("{} is damaged, and cannot be replaced: {}", file.string(), error.what()));
        }
    Database database = Open(file);
    database.Run("PRAGMA journal_mode = WAL");
    database.Run("PRAGMA synchronous = FULL");  // A power cut, too, costs nothing that was answered.
    database.Run("CREATE TRIGGER IF NOT EXISTS edit AFTER UPDATE ON players WHEN new.checksum IS old.checksum "
                 "BEGIN UPDATE players SET checksum = NULL WHERE id = new.id; END");
    database.Run(fmt::format("CREATE INDEX IF NOT EXISTS accounts ON players (json_extract(document, '$.facebook_id')) "
                             "WHERE {}",
                             HasAccount));
    return database;
}

void KeepCopying(const std::stop_token& end, const fs::path& file, Database players) {
    const fs::path copy = Beside(file, ".copy");
    std::mutex mutex;
    std::unique_lock lock(mutex);
    std::condition_variable_any alarm;
    std::optional<std::string> copied;  // the version of the players
    bool hasFailed = false;
    std::chrono::seconds pause{1};  // The first city is not left without a copy for long.
    for (bool isLast = false; !isLast; pause = std::min(2 * pause, LongestPause)) {
        isLast = end.stop_requested();
        try {
            const auto version = players.Run("PRAGMA data_version");
            if (!copied && !IsWholeFile(copy)) Replace(copy, {});
            if (copied != version) Update(copy, file);
            copied = version;
            hasFailed = false;
        } catch (const std::exception& error) {
            if (!std::exchange(hasFailed, true))
                Report(fmt::format("The copy of the players is out of date: {}", error.what()));
        }
        alarm.wait_for(lock, end, pause, [] { return false; });
    }
}

bool WasDamaged(const fs::path& file) {
    return fs::exists(Beside(file, ".damaged"));
}

}  // namespace tarvello::server
