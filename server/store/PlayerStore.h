#pragma once

#include "server/store/Database.h"
#include "server/store/Player.h"

namespace tarvello::server {

/// The players, each one document in one row.
class PlayerStore {
public:
    explicit PlayerStore(const std::filesystem::path& file);

    Transaction Begin() { return Transaction(_database); }

    std::optional<Player> FindById(int id);
    std::optional<Player> FindByDevice(const std::string& deviceId);
    std::optional<Player> FindByToken(const std::string& token);
    std::optional<Player> FindByFacebookId(const std::string& facebookId);

    int UnusedId();
    void Save(const Player& player);

private:
    std::optional<Player> Find(const char* sql, Database::Value key);

    Database _database;
};

}  // namespace tarvello::server
