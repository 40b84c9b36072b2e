#pragma once

#include <thread>

#include "server/store/Database.h"
#include "server/store/Player.h"

namespace tarvello::server {

/// The players, each one document in one row of the players' file, which a thread copies.
class PlayerStore {
public:
    explicit PlayerStore(const std::filesystem::path& file);

    Transaction Begin() { return Transaction(_database); }

    std::optional<Player> FindById(int id);
    std::optional<Player> FindByDevice(const std::string& deviceId);
    std::optional<Player> FindByToken(const std::string& token);
    std::optional<Player> FindByFacebookId(const std::string& facebookId);
    /// Whether a device without a player may have lost him to damage.
    bool HasLost(const std::string& deviceId);

    int UnusedId();
    void Save(const Player& player);

private:
    std::optional<Player> Find(const std::string& sql, Database::Value key);

    const std::filesystem::path _file;
    Database _database;
    std::jthread _copier;
};

}  // namespace tarvello::server
