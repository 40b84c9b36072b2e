#pragma once

#include <list>
#include <memory>

#include "platform/http/IHttpClient.h"

namespace tarvello {

/// The real client, for http and https. It works in the main loop's frames, while there is anything to do; only names
/// are looked up on threads of their own.
class HttpClient final : public IHttpClient, public Owner {
public:
    HttpClient();
    ~HttpClient() override;

    Subscription Send(HttpRequest request, Callback<const HttpResponse&> done) override;

    /// Whether every request has been answered and called back, or aborted.
    bool IsIdle() const;

    /// Blocks until nothing is in flight, so that a test's frames do not depend on the machine's speed; the next frame
    /// calls back. False when the time was not enough.
    bool Drain(double realSeconds = 60);

    /// Sends and receives, but calls nobody back: for while no frames run.
    void Pump();

private:
    class Transfer;

    void Poll();

    void* _multi;
    std::list<Transfer> _transfers;  // In the order in which they were sent.
    Subscription _polling;
};

}  // namespace tarvello
