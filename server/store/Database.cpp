#include "server/store/Database.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <sqlite3.h>
#include <unistd.h>

#include "server/base/Digest.h"

namespace tarvello::server {
namespace {

constexpr int PatienceMilliseconds = 1000;

/// It holds device ids and tokens. SQLite gives its journals the permissions of this file.
void CreatePrivately(const std::filesystem::path& file) {
    if (file.has_parent_path()) std::filesystem::create_directories(file.parent_path());
    const int descriptor = open(file.c_str(), O_CREAT | O_EXCL | O_WRONLY, S_IRUSR | S_IWUSR);
    if (descriptor >= 0) close(descriptor);
}

bool IsOnDisk(const std::filesystem::path& file) {
    const int descriptor = open(file.c_str(), O_RDONLY);
    const bool synchronized = fsync(descriptor) == 0;
    close(descriptor);
    return synchronized;
}

void ChecksumInSql(sqlite3_context* context, int count, sqlite3_value** values) {
    std::string text;
    for (int index = 0; index < count; ++index) {
        const unsigned char* value = sqlite3_value_text(values[index]);
        if (value) text += reinterpret_cast<const char*>(value);
    }
    sqlite3_result_int64(context, Crc32(text));
}

int Bind(sqlite3_stmt* statement, int index, const Database::Value& value) {
    if (const auto* number = std::get_if<std::int64_t>(&value)) return sqlite3_bind_int64(statement, index, *number);
    const std::string_view text = std::get<std::string_view>(value);
    return sqlite3_bind_text(statement, index, text.data(), static_cast<int>(text.size()), SQLITE_STATIC);
}

}  // namespace

Database::Database(const std::filesystem::path& file) : _connection(nullptr, sqlite3_close) {
    CreatePrivately(file);
    sqlite3* connection = nullptr;
    const int result = sqlite3_open(file.c_str(), &connection);
    _connection.reset(connection);
    try {
        Check(result);
        sqlite3_busy_timeout(connection, PatienceMilliseconds);
        Check(
            sqlite3_create_function(connection, "checksum", -1, SQLITE_UTF8, nullptr, ChecksumInSql, nullptr, nullptr));
        Run("PRAGMA synchronous = NORMAL");
        Run("PRAGMA journal_mode = WAL");
    } catch (const DamagedDatabase&) {
        throw;
    } catch (const DatabaseError& error) {
        throw DatabaseError(fmt::format("{}: {}", file.string(), error.what()));
    }
}

std::optional<std::string> Database::Run(const char* sql, std::initializer_list<Value> values) {
    sqlite3_stmt* statement = nullptr;
    Check(sqlite3_prepare_v2(_connection.get(), sql, -1, &statement, nullptr));
    const std::unique_ptr<sqlite3_stmt, int (*)(sqlite3_stmt*)> finalizer(statement, sqlite3_finalize);

    int index = 0;
    for (const Value& value : values) Check(Bind(statement, ++index, value));
    const int result = sqlite3_step(statement);
    Check(result);

    const unsigned char* text = result == SQLITE_ROW ? sqlite3_column_text(statement, 0) : nullptr;
    if (!text) return std::nullopt;
    return reinterpret_cast<const char*>(text);
}

void Database::RollBack() noexcept {
    const bool inTransaction = sqlite3_get_autocommit(_connection.get()) == 0;
    if (inTransaction) sqlite3_exec(_connection.get(), "ROLLBACK", nullptr, nullptr, nullptr);
}

void Database::CopyTo(const std::filesystem::path& file) {
    const std::filesystem::path draft = file.string() + ".new";
    std::filesystem::remove(draft);
    CreatePrivately(draft);
    try {
        Run("VACUUM INTO ?", {draft.native()});
        if (!IsOnDisk(draft)) throw DatabaseError("The copy cannot be written");
        std::filesystem::rename(draft, file);
    } catch (const std::exception&) {
        std::error_code ignored;
        std::filesystem::remove(draft, ignored);  // It may have taken the last room, which the players need.
        throw;
    }
}

void Database::Check(int result) const {
    if (result == SQLITE_OK || result == SQLITE_ROW || result == SQLITE_DONE) return;
    // A statement of ours has an error only where the file has lost a name.
    if (result == SQLITE_CORRUPT || result == SQLITE_NOTADB || result == SQLITE_ERROR)
        throw DamagedDatabase(sqlite3_errmsg(_connection.get()));
    throw DatabaseError(sqlite3_errmsg(_connection.get()));
}

}  // namespace tarvello::server
