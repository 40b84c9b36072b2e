#pragma once

#include "platform/http/HttpMessages.h"
#include "platform/object/Callback.h"
#include "platform/reactive/Async.h"

namespace tarvello {

/// Sends requests without holding up a frame. Redirects are not followed: 302 and 304 are answers like any other.
class IHttpClient {
public:
    virtual ~IHttpClient() = default;

    /// Calls back on the main thread, in a later frame, also for a request that cannot be sent at all. The request is
    /// aborted, silently, when the handle is cancelled or the callback's owner goes.
    virtual Subscription Send(HttpRequest request, Callback<const HttpResponse&> done) = 0;

    /// For a routine: `const HttpResponse response = co_await jHttp->Fetch(this, request);`
    Async<HttpResponse> Fetch(const OwnedBy& owner, HttpRequest request) {
        const Async<HttpResponse> result;
        Send(std::move(request), {owner, [result](const HttpResponse& response) { result.Complete(response); }});
        return result;
    }
};

}  // namespace tarvello
