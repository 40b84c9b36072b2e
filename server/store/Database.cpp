/*
 * Wraps one SQLite connection and turns its result codes into exceptions. The constructor makes
 * the file, opens it and tries a first read, so that a bad file is noticed at once. `Run` carries
 * a statement from its text to its first value, and `Check` sorts failures into damaged,
 * unreadable and other ones.
 */
#include "server/store/Database.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <sqlite3.h>
#include <unistd.h>

namespace tarvello::server {
namespace {

// How long a statement waits for another connection's lock before it fails as busy.
constexpr int PatienceMilliseconds = 1000;

/// It holds device ids and tokens. SQLite gives its journals the permissions of this file.
void CreatePrivately(const std::filesystem::path& file) {
    if (file.has_parent_path()) std::filesystem::create_directories(file.parent_path());
    // The mode counts only when a file is created, so this must happen before SQLite opens it. On
    // an existing file the call fails and changes nothing.
    const int descriptor = open(file.c_str(), O_CREAT | O_EXCL | O_WRONLY, S_IRUSR | S_IWUSR);
    if (descriptor >= 0) close(descriptor);
}

void Call(sqlite3_context* context, int count, sqlite3_value** values) {
    std::string text;
    for (int index = 0; index < count; ++index) {
        const int type = sqlite3_value_type(values[index]);  // One flipped bit makes a blob of a text.
        // Other types are skipped; for a null, `sqlite3_value_text` would return a null pointer.
        // The rest is joined without a separator: 12 and "a" become "12a".
        if (type == SQLITE_TEXT || type == SQLITE_INTEGER)
            text += reinterpret_cast<const char*>(sqlite3_value_text(values[index]));
    }
    sqlite3_result_int64(context, reinterpret_cast<Database::Function>(sqlite3_user_data(context))(text));
}

int Bind(sqlite3_stmt* statement, int index, const Database::Value& value) {
    if (const auto* number = std::get_if<std::int64_t>(&value)) return sqlite3_bind_int64(statement, index, *number);
    const std::string_view text = std::get<std::string_view>(value);
    // `SQLITE_STATIC` makes no copy, so the text must outlive the statement, which `Run` finalizes
    // before it returns.
    return sqlite3_bind_text(statement, index, text.data(), static_cast<int>(text.size()), SQLITE_STATIC);
}

}  // namespace

Database::Database(const std::filesystem::path& file) : _connection(nullptr, sqlite3_close) {
    CreatePrivately(file);
    sqlite3* connection = nullptr;
    const int result = sqlite3_open(file.c_str(), &connection);
    // Owned before the check, because even a failed open usually yields a connection, which holds
    // the message and must be closed.
    _connection.reset(connection);
    try {
        Check(result);
        sqlite3_busy_timeout(connection, PatienceMilliseconds);
        Run("PRAGMA schema_version");  // It reads the file, so that an error can name it.
    } catch (const DamagedDatabase&) {
        // Stands first because the handler below would also catch this type and reduce it to a
        // plain `DatabaseError`.
        throw;
    } catch (const DatabaseError& error) {
        throw DatabaseError(fmt::format("{}: {}", file.string(), error.what()));
    }
}

void Database::Define(const char* name, Function function) {
    Check(sqlite3_create_function(_connection.get(), name, -1, SQLITE_UTF8, reinterpret_cast<void*>(function), Call,
                                  nullptr, nullptr));
}

std::optional<std::string> Database::Run(const std::string& sql, std::initializer_list<Value> values) {
    sqlite3_stmt* statement = nullptr;
    Check(sqlite3_prepare_v2(_connection.get(), sql.c_str(), -1, &statement, nullptr));
    const std::unique_ptr<sqlite3_stmt, int (*)(sqlite3_stmt*)> finalizer(statement, sqlite3_finalize);

    int index = 0;
    // SQLite numbers its parameters from 1, hence the increment before use.
    for (const Value& value : values) Check(Bind(statement, ++index, value));
    const int result = sqlite3_step(statement);
    Check(result);

    const unsigned char* text = result == SQLITE_ROW ? sqlite3_column_text(statement, 0) : nullptr;
    if (!text) return std::nullopt;
    // The text belongs to the statement, so it is copied into the result before the finalizer
    // runs.
    return reinterpret_cast<const char*>(text);
}

void Database::RollBack() noexcept {
    // Autocommit is off only within a transaction, so after a commit the destructor of
    // `Transaction` changes nothing here.
    const bool inTransaction = sqlite3_get_autocommit(_connection.get()) == 0;
    if (inTransaction) sqlite3_exec(_connection.get(), "ROLLBACK", nullptr, nullptr, nullptr);
}

void Database::Check(int result) const {
    if (result == SQLITE_OK || result == SQLITE_ROW || result == SQLITE_DONE) return;
    const char* message = sqlite3_errmsg(_connection.get());
    const int cause = sqlite3_extended_errcode(_connection.get());
    // The plain code says just that input or output failed. The extended one singles out reads,
    // while a failed write ends as a plain `DatabaseError`.
    if (cause == SQLITE_IOERR_READ || cause == SQLITE_IOERR_SHORT_READ || cause == SQLITE_IOERR_CORRUPTFS)
        throw UnreadableDatabase(message);
    // A statement of ours has an error only where the file has lost a name.
    if (result == SQLITE_CORRUPT || result == SQLITE_NOTADB || result == SQLITE_ERROR) throw DamagedDatabase(message);
    throw DatabaseError(message);
}

}  // namespace tarvello::server
