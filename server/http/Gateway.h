#pragma once

#include <mutex>
#include <vector>

#include "server/Fault.h"
#include "server/ServerOptions.h"
#include "server/http/HttpServer.h"

namespace tarvello::server {

/// Stands between the network and the game: it reports each request, and lets injected faults strike.
class Gateway {
public:
    Gateway(HttpServer::Handler game, const ServerOptions& options);

    Response Pass(const Request& request);

    void Inject(Fault fault);
    void ClearFaults();
    std::vector<LoggedRequest> Requests() const;
    void ClearRequests();

private:
    std::optional<Fault> TakeFault(const Request& request);
    Response Strike(const Fault& fault, const Request& request);
    void Log(const Request& request, const Response& response);

    const HttpServer::Handler _game;
    const ServerOptions& _options;
    mutable std::mutex _mutex;
    std::vector<Fault> _faults;
    std::vector<LoggedRequest> _log;
};

}  // namespace tarvello::server
