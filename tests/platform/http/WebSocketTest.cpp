/*
 * Lets a WebSocket talk to a scripted loopback peer and compares everything it raises, in order,
 * with an expected list. `Connect` attaches a listener to each event before connecting, `Send`
 * notes the outcome of a message, and `AwaitEvents` runs frames until the list is long enough.
 * Peer and test must agree on the number and order of frames, since each `ReadFrame` takes the
 * next one.
 */
#include "platform/http/WebSocket.h"

#include <gmock/gmock.h>

#include "support/StageTest.h"
#include "support/WebSocketPeer.h"

namespace tarvello {
namespace {

using namespace websocket_peer;
using testing::ElementsAre;
using testing::StartsWith;

class WebSocketTest : public StageTest {
protected:
    void Connect(const std::string& address) {
        _socket.emplace(address);
        _socket->OnOpen.AddListener(_scope, [this] { _events.push_back("open"); });
        _socket->OnError.AddListener(_scope, [this] { _events.push_back("error"); });
        _socket->OnMessage.AddListener(_scope, [this](const WebSocketMessage& message) {
            _events.push_back((message.Kind == WebSocketMessage::Type::Ping ? "ping " : "text ") + message.Data);
        });
        _socket->OnClose.AddListener(_scope, [this](const WebSocketClose& close) {
            _events.push_back(fmt::format("close {} {} {}", close.Code, close.WasClean, close.Reason));
        });
        _socket->Connect();
    }

    void Send(const std::string& text) {
        _socket->Send(text, {_scope, [this](bool sent) { _events.push_back(sent ? "sent" : "unsent"); }});
    }

    // `count` is the total since the test began, not the number of new events. Running out of
    // tries is no failure here; the comparison that follows shows what is missing.
    void AwaitEvents(size_t count) {
        for (int tries = 0; _events.size() < count && tries < 10'000; ++tries) {
            RunFrames();
            usleep(1000);
        }
    }

    Scope _scope;
    std::vector<std::string> _events;
    // Declared last and so destroyed first, while the list and scope that its listeners use still
    // exist.
    std::optional<WebSocket> _socket;
};

TEST_F(WebSocketTest, OpensPingsTalksAndIsClosedByThePeer) {
    LoopbackPeer peer{[](LoopbackPeer& self) {
        AcceptHandshake(self);
        const std::string ping = ReadFrame(self);
        // This text overtakes the pong, so the client meets it while waiting in `Ping`. It has to
        // be kept for a later frame, neither lost nor raised on the spot.
        WriteFrame(self, Text, "early");
        WriteFrame(self, Pong, ping);
        const std::string first = ReadFrame(self);
        // Joins the two messages in the order of their arrival, which gives "ping ab".
        WriteFrame(self, Ping, first + ReadFrame(self));
        ReadFrame(self);
        // The first two bytes are the close code, high byte first: 0x03E9 is 1001.
        WriteFrame(self, Close, "\x03\xE9gone");
        ReadFrame(self);
    }};
    Connect(peer.Address("ws") + "/push");
    AwaitEvents(1);

    EXPECT_TRUE(_socket->Ping());
    EXPECT_EQ(_events.size(), 1u) << "nothing is raised inside a ping";
    Send("a");
    Send("b");
    AwaitEvents(6);
    EXPECT_THAT(_events, ElementsAre("open", "text early", "sent", "sent", "ping ab", "close 1001 true gone"));
    EXPECT_FALSE(_socket->Ping());
}

TEST_F(WebSocketTest, ASilentPeerFailsThePingAndALostOneEndsAbnormally) {
    LoopbackPeer peer{[](LoopbackPeer& self) {
        AcceptHandshake(self);
        ReadFrame(self);
        // After the ping and "last" the peer leaves without a close frame, so the client reports
        // 1006 and an unclean end.
        ReadFrame(self);
    }};
    Connect(peer.Address("ws"));
    AwaitEvents(1);
    EXPECT_FALSE(_socket->Ping(0.05));

    _socket->Send("last");
    AwaitEvents(3);
    Send("too late");
    AwaitEvents(4);
    EXPECT_THAT(_events, ElementsAre("open", "error", StartsWith("close 1006 false"), "unsent"));
}

TEST_F(WebSocketTest, RefusesABadAddressAndMayBeDestroyedByAListener) {
    for (const char* address : {"", "ws://", "http://host"}) EXPECT_THROW(WebSocket{address}, std::invalid_argument);

    Connect("ws://127.0.0.1:1");
    // Runs after the listener that notes "error" and destroys the socket in the middle of its own
    // event. No "close" may follow.
    _socket->OnError.AddListener(_scope, [this] { _socket.reset(); });
    AwaitEvents(1);
    RunFrames(2);
    EXPECT_THAT(_events, ElementsAre("error"));
}

}  // namespace
}  // namespace tarvello
