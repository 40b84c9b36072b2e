#pragma once

#include "server/store/Database.h"
#include "server/store/Player.h"

namespace tarvello::server {

/// The players, each one document in one row. Every good start leaves a copy of the file, and one that finds the file
/// lost or damaged goes on from that copy.
class PlayerStore {
public:
    explicit PlayerStore(const std::filesystem::path& file);

    /// Whether what was done since an earlier start is lost.
    bool WasRestored() const { return _wasRestored; }

    Transaction Begin() { return Transaction(_database); }

    std::optional<Player> FindById(int id);
    std::optional<Player> FindByDevice(const std::string& deviceId);
    std::optional<Player> FindByToken(const std::string& token);
    std::optional<Player> FindByFacebookId(const std::string& facebookId);
    void BindFacebookId(const Player& player);

    int UnusedId();
    void Save(const Player& player);

private:
    std::optional<Player> Find(const char* sql, Database::Value key);

    bool _wasRestored = false;
    Database _database;
};

}  // namespace tarvello::server
