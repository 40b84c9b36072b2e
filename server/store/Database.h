#pragma once

#include <cstdint>
#include <filesystem>
#include <initializer_list>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <variant>

struct sqlite3;

namespace tarvello::server {

struct DatabaseError : std::runtime_error {
    using runtime_error::runtime_error;
};

/// The file is no whole database. Nothing that can be tried again, like a full disk or a lock, ends in this.
struct DamagedDatabase : DatabaseError {
    using DatabaseError::DatabaseError;
};

/// One SQLite file, which only its owner can read. What was committed survives the death of the process. Its SQL knows
/// a function "checksum", of any number of values.
class Database {
public:
    using Value = std::variant<std::int64_t, std::string_view>;

    explicit Database(const std::filesystem::path& file);

    /// Runs one statement with a value bound to each "?". Returns the first column of the first row, if there is one.
    std::optional<std::string> Run(const char* sql, std::initializer_list<Value> values = {});
    void RollBack() noexcept;

    /// Writes a copy that can be opened in its place, whole or not at all.
    void CopyTo(const std::filesystem::path& file);

private:
    void Check(int result) const;

    std::unique_ptr<sqlite3, int (*)(sqlite3*)> _connection;
};

/// Undoes everything since its creation, unless it is committed.
class Transaction {
public:
    explicit Transaction(Database& database) : _database(database) { _database.Run("BEGIN IMMEDIATE"); }
    Transaction(const Transaction&) = delete;
    ~Transaction() { _database.RollBack(); }

    void Commit() { _database.Run("COMMIT"); }

private:
    Database& _database;
};

}  // namespace tarvello::server
