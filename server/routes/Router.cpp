/*
 * Keeps the routes sorted by their number of placeholders, so that a plain search for the first
 * fit finds the most literal path. Add maintains that order and Match relies on it.
 */
#include "server/routes/Router.h"

namespace tarvello::server {
namespace {

bool IsPlaceholder(const std::string& segment) {
    return segment.starts_with('{');
}

auto Placeholders(const Router::Route& route) {
    return std::ranges::count_if(route.Segments, IsPlaceholder);
}

bool Fits(const Router::Route& route, const Request& request) {
    const auto accepts = [](const std::string& wanted, const std::string& sent) {
        return IsPlaceholder(wanted) || wanted == sent;
    };
    // Ranges of different length are never equal, so a placeholder stands for exactly one segment.
    return route.Method == request.Method && std::ranges::equal(route.Segments, request.Segments, accepts);
}

}  // namespace

void Router::Open(std::string method, std::string_view path, OpenHandler handler) {
    Add(path, {.Method = std::move(method), .ForAnyone = std::move(handler)});
}

void Router::Add(std::string_view path, Route route) {
    for (const std::string_view segment : Split(path, '/')) route.Segments.emplace_back(segment);
    // Inserting after routes with equally many placeholders means that, among equals, the one
    // added first wins.
    const auto place = std::ranges::upper_bound(_routes, Placeholders(route), {}, Placeholders);
    _routes.insert(place, std::move(route));
}

// The pointer refers into _routes, so adding a route later may invalidate it.
const Router::Route* Router::Match(Request& request) const {
    const auto route = std::ranges::find_if(_routes, [&](const Route& route) { return Fits(route, request); });
    if (route == _routes.end()) return nullptr;

    for (std::size_t i = 0; i < route->Segments.size(); ++i) {
        const std::string& segment = route->Segments[i];
        // Strips the braces: "{id}" has 4 characters, and substr(1, 2) leaves "id". A field of
        // that name already in the request is overwritten.
        if (IsPlaceholder(segment)) request.Fields[segment.substr(1, segment.size() - 2)] = request.Segments[i];
    }
    return &*route;
}

}  // namespace tarvello::server
