/*
 * Declares the transport that queues requests for the game server and sends them one at a time.
 * Ordinary and hash requests wait in separate queues but share the single slot
 * `_requestInProcess`, so one in flight from either queue holds up both. An attempt is split into
 * steps that report failure by their return value, so that a throwing callback fails its own
 * request.
 */
#pragma once

#include <deque>
#include <memory>
#include <optional>

#include "net/transport/IServerRequest.h"
#include "platform/inject/Inject.h"
#include "platform/reactive/Routine.h"

namespace tarvello {

class IHttpClient;
class ILocalDataManager;
class IServerCommunicator;
class ITimerManager;
class Preferences;
struct LocalRequestData;
struct NetworkSettings;

class MServerRequest final : public IServerRequest, public Injectable {
public:
    // The request is taken by value: results reach the caller through the callbacks in it, not
    // through the caller's own object.
    void SendRequest(RequestData request) override;
    void SendRequestHash(RequestData request) override;
    void ResendLastRequest() override;
    void SkipFailedRequest() override;
    // A request already in flight stays in its slot, so `IsWaitingRequest` does not change.
    void StopAndClearRequestQueue() override { _requestQueue.clear(); }
    void Restart() override;
    // Requests that are merely queued do not count.
    bool IsWaitingRequest() const override { return _requestInProcess != nullptr; }

private:
    using RequestPtr = std::shared_ptr<RequestData>;
    using Queue = std::deque<RequestPtr>;

    /// Both put the head of their queue in flight, unless something is.
    void PumpRequests();
    void PumpHashRequests();
    RequestPtr TakeNext(Queue& queue);

    // Holds its own share of the request, which therefore outlives a reset of `_requestInProcess`.
    Routine Send(RequestPtr request);
    Routine SendCached(RequestPtr request);
    // Both references must stay valid until the routine ends; `response` carries the result out.
    Routine Exchange(RequestData& request, HttpRequest outgoing, HttpResponse& response);

    /// A step on the way to sending. False when it threw: the request has then failed.
    bool Prepare(RequestData& request, const std::function<void()>& step);
    HttpRequest Build(const RequestData& request, const std::string& path, int64_t time);

    /// False when the callback threw: the request has then failed.
    bool Deliver(RequestData& request, const std::string& body, int status);
    void Succeed(RequestData& request, const std::string& body);
    void Fail(const RequestData& request, int status, const std::string& message);

    const std::string& ServerUrl();
    LocalRequestData* CacheEntry(const std::string& path) const;

    Inject<IHttpClient> jHttp{this};
    Inject<Preferences> jPreferences{this};
    Inject<NetworkSettings> jNetworkSettings{this};
    Inject<ITimerManager> jTimerManager{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<ILocalDataManager> jLocalDataManager{this};

    Queue _requestQueue;
    Queue _hashRequestsQueue;
    RequestPtr _requestInProcess;
    Scope _attempt;
    std::optional<std::string> _serverUrl;
};

}  // namespace tarvello
