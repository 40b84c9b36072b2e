#pragma once

#include "net/transport/RequestData.h"

namespace tarvello {

/// The one road to the game server. Requests go out in order and one at a time. A failed one stays in flight, holding
/// up all the others, until it is resent or given up, or the game reloads.
class IServerRequest {
public:
    virtual ~IServerRequest() = default;

    virtual void SendRequest(RequestData request) = 0;

    /// On the ETag queue, which goes first and may answer from the cache before this returns.
    virtual void SendRequestHash(RequestData request) = 0;

    /// Sends the failed request again, with the time at which it was first queued.
    virtual void ResendLastRequest() = 0;

    /// Gives the failed request up, and goes on with those that wait.
    virtual void SkipFailedRequest() = 0;

    /// Drops what waits in the normal queue.
    virtual void StopAndClearRequestQueue() = 0;

    /// The same, and forgets the request in flight.
    virtual void Restart() = 0;

    virtual bool IsWaitingRequest() const = 0;

    /// A request of the normal queue has gone out.
    Signal<const RequestData&> ResponseSent;

    /// An attempt over the network has ended, with an answer or without, and is about to be handled.
    Signal<const RequestData&> ResponseReceived;
};

}  // namespace tarvello
