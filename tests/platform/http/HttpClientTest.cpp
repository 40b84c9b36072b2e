/*
 * Sends real requests over the loopback interface and checks both what the peer receives and what
 * the caller gets back. The two `Exchange` overloads build on each other: one sets up a peer with
 * a canned answer, the other runs the request to its end and returns the response. Network work is
 * finished by `Drain`, but answers are handed over only while frames run, so both steps are needed
 * in that order.
 */
#include "platform/http/HttpClient.h"

#include <atomic>

#include <gmock/gmock.h>

#include "support/LoopbackPeer.h"
#include "support/StageTest.h"

namespace tarvello {
namespace {

using testing::HasSubstr;

class HttpClientTest : public StageTest {
protected:
    // The request is taken by value so that it lives in the coroutine's own frame while the answer
    // is awaited.
    Routine Fetch(HttpRequest request) { _response = co_await _client.Fetch(_scope, request); }

    HttpResponse Exchange(const HttpRequest& request) {
        // Clears the answer of an earlier exchange, which would otherwise pass for this one.
        _response.reset();
        StartRoutine(_scope, Fetch(request));
        EXPECT_TRUE(_client.Drain());
        EXPECT_FALSE(_response) << "an answer comes only in a frame";
        RunFrames(2);
        return _response.value();
    }

    /// The request goes to a peer that answers with `answer`, and notes what it got in `_received`.
    HttpResponse Exchange(HttpRequest request, const std::string& answer) {
        // The body's size is copied when the peer is made, so its code need not touch `request`,
        // whose address is changed below. Reading exactly that many bytes after the head completes
        // the request without waiting for more.
        LoopbackPeer peer{[&, size = request.Body.size()](LoopbackPeer& self) {
            _received = self.ReadHead();
            _received += self.Read(size);
            self.Write(answer);
        }};
        // The peer's address is known only once it exists; until then `Url` holds just the path.
        request.Url = peer.Address("http") + request.Url;
        return Exchange(request);
    }

    HttpClient _client;
    Scope _scope;
    std::optional<HttpResponse> _response;
    std::string _received;
};

TEST_F(HttpClientTest, SendsFormsBodiesAndHeadersAsGivenAndPastAnyProxy) {
    // Nothing is expected to listen on this port, so a client that heeded the variable would fail
    // to connect.
    setenv("http_proxy", "http://127.0.0.1:1", 1);
    HttpRequest form = HttpRequest::PostForm("/v1/a", {{"name", "a b&é"}, {"id", "~x_y.z(1)"}});
    form.SetHeader("time", "1");
    form.SetHeader("hash", "2");
    const HttpResponse response = Exchange(form, "HTTP/1.1 201 Created\r\nETag: \"7\"\r\n\r\n{}");
    unsetenv("http_proxy");

    EXPECT_EQ(response.Status, 201);
    EXPECT_EQ(response.Body, "{}");
    EXPECT_EQ(response.Header("Etag"), "\"7\"");
    EXPECT_THAT(_received, HasSubstr("x-www-form-urlencoded\r\ntime: 1\r\nhash: 2\r\n"));
    // In the form, a space becomes %20, the ampersand %26 and é its two UTF-8 bytes, while ~ and
    // the brackets stay as they are.
    EXPECT_THAT(_received, testing::EndsWith("\r\n\r\nname=a%20b%26%c3%a9&id=~x_y.z(1)"));

    Exchange(HttpRequest::Delete("/v1/b", " "), "HTTP/1.1 200 OK\r\n\r\n");
    EXPECT_THAT(_received, testing::AllOf(testing::StartsWith("DELETE /v1/b "), testing::EndsWith("\r\n\r\n ")));
}

TEST_F(HttpClientTest, HandsUpEveryStatusButNoHalfAnswer) {
    const HttpRequest get = HttpRequest::Get("/");
    // A redirect is handed to the caller, not followed.
    EXPECT_EQ(Exchange(get, "HTTP/1.1 302 Found\r\nLocation: /elsewhere\r\n\r\n").Status, 302);
    EXPECT_EQ(Exchange(get, "HTTP/1.1 304 Not Modified\r\n\r\n").Status, 304);
    EXPECT_EQ(Exchange(get, "HTTP/1.1 616 Gift\r\n\r\nwhy").Error, "HTTP/1.1 616 Gift");

    // Nine bytes are promised and one is sent, so even the part that came is withheld.
    const HttpResponse cut = Exchange(get, "HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\n{");
    EXPECT_TRUE(cut.IsNetworkError());
    EXPECT_EQ(cut.Body, "");
}

TEST_F(HttpClientTest, WhatCannotBeSentOrIsNotAnsweredHasStatusZeroAndAReason) {
    LoopbackPeer silent{[](LoopbackPeer& self) { self.Read(100'000); }};
    LoopbackPeer stalled{[](LoopbackPeer& self) { self.Read(100'000); }};
    // 2000 bytes of body against a limit of 1000 in the case below.
    LoopbackPeer endless{[](LoopbackPeer& self) { self.Write("HTTP/1.1 200 OK\r\n\r\n" + std::string(2000, 'x')); }};
    // Each case has its own reason: a stall and an overall timeout are told apart, and a line
    // break in a header value, which would start another header line, is refused.
    const std::pair<HttpRequest, const char*> cases[] = {
        {{.Url = stalled.Address("http"), .StallSeconds = 1}, "too slow"},
        {{.Url = silent.Address("http"), .TimeoutSeconds = 0.05}, "timed out"},
        {{.Url = endless.Address("http"), .LongestAnswer = 1000}, "too long"},
        {{.Url = "http://127.0.0.1:1"}, "connect"},
        {{.Url = "file:///etc/passwd"}, "not supported"},
        {{.Url = ""}, "URL"},
        {{.Url = "http://127.0.0.1:1", .Headers = {{"a", "b\r\nc: d"}}}, "line break"},
    };
    for (const auto& [request, reason] : cases) {
        const HttpResponse response = Exchange(request);
        EXPECT_EQ(response.Status, 0);
        EXPECT_THAT(response.Error, HasSubstr(reason));
    }
}

TEST_F(HttpClientTest, ARequestIsAbortedWithItsOwner) {
    std::atomic<bool> arrived = false;
    std::atomic<bool> hungUp = false;
    LoopbackPeer peer{[&](LoopbackPeer& self) {
        self.ReadHead();
        arrived = true;
        errno = 0;
        // An orderly end of the connection leaves errno at 0, which is why it is cleared first.
        // EAGAIN would mean that the read merely ran out of time with the connection still open.
        hungUp = self.Read(1).empty() && errno != EAGAIN;
    }};
    _client.Send(HttpRequest::Get(peer.Address("http")), {_scope, [] { ADD_FAILURE() << "called back"; }});
    // The request must have reached the peer before its owner goes; until then it is unanswered,
    // so draining cannot succeed.
    for (int tries = 0; !arrived && tries < 200; ++tries) EXPECT_FALSE(_client.Drain(0.01));

    _scope.Reset();
    RunFrames();
    // `hungUp` is set by the peer's code, so it is read only after the peer has finished.
    peer.Finish();
    EXPECT_TRUE(hungUp);
    EXPECT_TRUE(_client.IsIdle());
}

}  // namespace
}  // namespace tarvello
