/*
 * Passes each request either to the game or to an injected fault, and logs the outcome before the
 * answer is returned. One mutex guards the faults and the log, which other threads may change or
 * read in the meantime. It is not held while the game works, so requests can be served side by
 * side.
 */
#include "server/http/Gateway.h"

namespace tarvello::server {
namespace {

bool Aims(const Fault& fault, const Request& request) {
    // A fault that has used up its Times stays in the list but matches nothing. An empty Method
    // matches every method.
    if (fault.Times == 0 || (!fault.Method.empty() && fault.Method != request.Method)) return false;
    if (!fault.Path.ends_with('*')) return request.Path == fault.Path;
    return request.Path.starts_with(std::string_view(fault.Path).substr(0, fault.Path.size() - 1));
}

}  // namespace

// The options are kept by reference, so they must outlive the gateway.
Gateway::Gateway(HttpServer::Handler game, const ServerOptions& options) : _game(std::move(game)), _options(options) {}

Response Gateway::Pass(const Request& request) {
    const std::optional<Fault> fault = TakeFault(request);
    Response response = fault ? Strike(*fault, request) : _game(request);
    Log(request, response);
    return response;
}

void Gateway::Inject(Fault fault) {
    const std::scoped_lock lock(_mutex);
    _faults.push_back(std::move(fault));
}

void Gateway::ClearFaults() {
    const std::scoped_lock lock(_mutex);
    _faults.clear();
}

std::vector<LoggedRequest> Gateway::Requests() const {
    const std::scoped_lock lock(_mutex);
    return _log;
}

void Gateway::ClearRequests() {
    const std::scoped_lock lock(_mutex);
    _log.clear();
}

std::optional<Fault> Gateway::TakeFault(const Request& request) {
    const std::scoped_lock lock(_mutex);
    // The first match in order of injection wins, and only its count goes down.
    for (Fault& fault : _faults) {
        if (!Aims(fault, request)) continue;
        if (fault.Times != Fault::Always) --fault.Times;
        // This returns a copy, because the list may change as soon as the lock is released.
        return fault;
    }
    return std::nullopt;
}

Response Gateway::Strike(const Fault& fault, const Request& request) {
    // For these two kinds the game does handle the request, so its effects stand although the
    // client gets a damaged answer. With the other kinds the game never hears of it.
    const bool applied = fault.Kind == FaultKind::CutBody || fault.Kind == FaultKind::GarbledBody;
    Response response = applied ? _game(request) : Response();
    switch (fault.Kind) {
        case FaultKind::NoAnswer: response.How = Delivery::BreakOff; break;
        case FaultKind::Silence: response.How = Delivery::KeepSilent; break;
        case FaultKind::CutBody: response.Body.resize(response.Body.size() / 2); break;
        // The fault's own body goes with its status, hence the fall through.
        case FaultKind::Status: response.Code = static_cast<Status>(fault.Status); [[fallthrough]];
        case FaultKind::GarbledBody: response.Body = fault.Body; break;
    }
    // These statuses have no body, and one would be read as the start of the next answer.
    if (response.Code < Status::Ok || response.Code == Status::NotModified) response.Body.clear();
    return response;
}

void Gateway::Log(const Request& request, const Response& response) {
    // An answer that is not sent normally is logged with status 0.
    const int status = response.How == Delivery::Send ? static_cast<int>(response.Code) : 0;
    const LoggedRequest entry{request.Method, request.Path, request.Fields, status, response.Reason};
    // The lock is not held here, so the callback may call Requests or Inject without a deadlock.
    // Several threads may be in it at once.
    if (_options.OnAnswered) _options.OnAnswered(entry);
    if (!_options.KeepRequests) return;
    const std::scoped_lock lock(_mutex);
    _log.push_back(entry);
}

}  // namespace tarvello::server
