#pragma once

#include "server/store/Database.h"
#include "server/store/Player.h"

namespace tarvello::server {

/// The players, each one document in one row, with its checksum beside it. Every start and every end leaves a copy of
/// the file, if that is whole, and a start that finds it lost or damaged goes on from the copy.
class PlayerStore {
public:
    explicit PlayerStore(const std::filesystem::path& file);
    ~PlayerStore();

    /// Whether the copy had to serve, so that what was done since may be lost.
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

    void Copy() noexcept;

    bool _wasRestored = false;
    const std::filesystem::path _copy;
    Database _database;
};

}  // namespace tarvello::server
