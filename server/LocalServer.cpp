/*
 * Ties the server's parts together and keeps them alive. The HTTP server hands each request to the
 * gateway's Pass, and the gateway holds a callback into the game service. Snapshot and Prepare go
 * straight to the service, so they need no open port. Stopping drops only the HTTP server.
 */
#include "server/LocalServer.h"

#include <fmt/format.h>

#include "server/FolderClaim.h"
#include "server/GameService.h"
#include "server/http/Gateway.h"
#include "server/http/HttpServer.h"
#include "server/routes/Routes.h"

namespace tarvello::server {

// Member order matters. The folder is claimed before the service is built, and destruction runs
// backwards, so the HTTP server goes before the door and the service behind it. The door's
// callback holds `this`, so the object must keep its address.
struct LocalServer::Parts {
    explicit Parts(ServerOptions options)
        : Options(std::move(options)),
          Claim(Options.DataFolder),
          Service(Options),
          Door([this](const Request& request) { return Service.Answer(request); }, Options) {}

    ServerOptions Options;
    FolderClaim Claim;
    GameService Service;
    Gateway Door;
    std::optional<HttpServer> Http;
};

LocalServer::LocalServer(ServerOptions options) : _parts(std::make_unique<Parts>(std::move(options))) {
    Start();
}

LocalServer::~LocalServer() = default;

void LocalServer::Start() {
    if (_parts->Http) return;
    _parts->Http.emplace(_parts->Options.Host, _parts->Options.Port, _parts->Options.Patience,
                         [&door = _parts->Door](const Request& request) { return door.Pass(request); });
    // Replaces a requested 0 with the port really taken, so that Url is right and a later Start
    // asks for the same one.
    _parts->Options.Port = _parts->Http->Port();
}

void LocalServer::Stop() {
    _parts->Http.reset();
}

int LocalServer::Port() const {
    return _parts->Options.Port;
}

std::string LocalServer::Url() const {
    return fmt::format("http://{}:{}", _parts->Options.Host, Port());
}

std::string LocalServer::BundlesUrl() const {
    return Url() + BundlesPath;
}

PlayerSnapshot LocalServer::Snapshot(int playerId) const {
    return _parts->Service.Snapshot(playerId);
}

void LocalServer::Prepare(const PlayerSetup& setup, int playerId) {
    _parts->Service.Prepare(setup, playerId);
}

void LocalServer::Inject(Fault fault) {
    _parts->Door.Inject(std::move(fault));
}

void LocalServer::ClearFaults() {
    _parts->Door.ClearFaults();
}

std::vector<LoggedRequest> LocalServer::Requests() const {
    return _parts->Door.Requests();
}

void LocalServer::ClearRequests() {
    _parts->Door.ClearRequests();
}

}  // namespace tarvello::server
