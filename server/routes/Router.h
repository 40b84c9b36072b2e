#pragma once

#include <functional>

#include "server/http/Request.h"
#include "server/http/Response.h"
#include "server/rules/Game.h"

namespace tarvello::server {

/// Finds the handler of a request. A segment such as "{id}" in a path matches anything and becomes a field of the
/// request; of two paths that match, the one with fewer such segments wins.
class Router {
public:
    using Handler = std::function<Response(Game&, const Request&)>;
    using OpenHandler = std::function<Response(const Request&)>;

    struct Route {
        std::string Method;
        std::vector<std::string> Segments;
        Handler ForPlayer;
        OpenHandler ForAnyone;
    };

    // For a player who has logged in and signed the request.
    void Get(std::string_view path, Handler handler) { Add(path, {.Method = "GET", .ForPlayer = std::move(handler)}); }
    void Post(std::string_view path, Handler handler) {
        Add(path, {.Method = "POST", .ForPlayer = std::move(handler)});
    }
    void Put(std::string_view path, Handler handler) { Add(path, {.Method = "PUT", .ForPlayer = std::move(handler)}); }

    /// For anybody.
    void Open(std::string method, std::string_view path, OpenHandler handler);

    const Route* Match(Request& request) const;

private:
    void Add(std::string_view path, Route route);

    std::vector<Route> _routes;
};

}  // namespace tarvello::server
