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

/// The disk does not give it back.
struct UnreadableDatabase : DamagedDatabase {
    using DamagedDatabase::DamagedDatabase;
};

/// One SQLite file, which only its owner can read. What was committed survives the death of the process.
class Database {
public:
    using Value = std::variant<std::int64_t, std::string_view>;
    using Function = std::int64_t (*)(const std::string& text);

    explicit Database(const std::filesystem::path& file);

    /// Makes a function known to SQL, which gets all its arguments as one text.
    void Define(const char* name, Function function);

    /// Runs one statement with a value bound to each "?". Returns the first column of the first row, if there is one.
    std::optional<std::string> Run(const std::string& sql, std::initializer_list<Value> values = {});
    void RollBack() noexcept;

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
