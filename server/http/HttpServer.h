#pragma once

#include <chrono>
#include <functional>
#include <memory>
#include <string>

#include "server/http/Request.h"
#include "server/http/Response.h"

namespace tarvello::server {

/// Hands every HTTP request to one function, on threads of its own. Destroying it closes every connection at once.
class HttpServer {
public:
    using Handler = std::function<Response(const Request&)>;

    /// A `port` of 0 takes a free one. A request has `patience` to arrive whole, and so has the next one to begin.
    /// Throws when it cannot listen.
    HttpServer(const std::string& host, int port, std::chrono::milliseconds patience, Handler handler);
    ~HttpServer();

    int Port() const { return _port; }

private:
    class Listener;
    std::unique_ptr<Listener> _listener;
    int _port;
};

}  // namespace tarvello::server
