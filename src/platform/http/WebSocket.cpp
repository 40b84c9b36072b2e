/*
 * Speaks the websocket protocol over plain TCP in the main loop's frames. A `Connection` resolves,
 * connects and shakes hands in a chain of handlers, each starting the next step, and then reads
 * until it ends. The handlers run inside `_io` and only queue events in the client;
 * `WebSocket::Poll` runs them first and raises the queued events afterwards. A connection that has
 * ended is not revived: `Connect` makes a new one.
 */
#include "platform/http/WebSocket.h"

#include <deque>

// Asio has fences, which the thread sanitizer cannot follow; only names are looked up on another thread.
#ifdef __SANITIZE_THREAD__
#pragma GCC diagnostic ignored "-Wtsan"
#endif
#include <boost/asio/connect.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/beast/core/buffers_to_string.hpp>
#include <boost/beast/core/flat_buffer.hpp>
#include <boost/beast/websocket/stream.hpp>

#include "platform/log/Log.h"
#include "platform/reactive/Timers.h"

namespace tarvello {

namespace asio = boost::asio;
namespace websocket = boost::beast::websocket;
using Error = boost::system::error_code;
using Tcp = asio::ip::tcp;

/// One attempt to connect, and what follows. Its handlers only post events, so no game code runs inside a `Ping`.
class WebSocket::Connection {
public:
    // "localhost:9000" gives that host and port 9000. "[::1]" ends in a bracket, so its last colon
    // starts no port: 80 is used, and the resolver gets "::1".
    explicit Connection(WebSocket& client) : _client(client) {
        const std::string& authority = client._authority;
        const size_t colon = authority.ends_with(']') ? authority.npos : authority.rfind(':');
        std::string host = authority.substr(0, colon);
        if (host.starts_with('[')) host = host.substr(1, host.size() - 2);

        _resolver.async_resolve(host, colon == authority.npos ? "80" : authority.substr(colon + 1),
                                [this](Error error, const Tcp::resolver::results_type& endpoints) {
                                    if (Survives(error)) Reach(endpoints);
                                });
    }

    bool IsOpen() const { return _state == State::Open; }
    bool HasEnded() const { return _state == State::Ended; }
    void Poll() { _io.poll(); }

    void Send(std::string text, Callback<bool> done) {
        _outgoing.push_back({std::move(text), std::move(done)});
        // More than one entry means that a write is under way, whose handler goes on with the
        // next.
        if (_outgoing.size() == 1) Write();
    }

    bool Ping(double seconds) {
        // A pong that comes from here on counts, even one for an earlier ping. The stream allows
        // one ping operation at a time, so `_pinging` holds back a second.
        const int pongsBefore = _pongs;
        if (!std::exchange(_pinging, true)) _stream.async_ping({}, [this](Error) { _pinging = false; });

        using Clock = std::chrono::steady_clock;
        // Capped at an hour, as a huge number of seconds would overflow the clock's integer ticks.
        const std::chrono::duration<double> limit{std::min(seconds, 3600.0)};
        const auto deadline = Clock::now() + std::chrono::duration_cast<Clock::duration>(limit);
        while (IsOpen() && _pongs == pongsBefore && _io.run_one_until(deadline) > 0) continue;
        return _pongs != pongsBefore;
    }

private:
    enum class State { Opening, Open, Ended };

    struct Outgoing {
        std::string Text;
        Callback<bool> Done;
    };

    void Reach(const Tcp::resolver::results_type& endpoints) {
        asio::async_connect(_stream.next_layer(), endpoints, [this](Error error, const Tcp::endpoint&) {
            if (Survives(error)) ShakeHands();
        });
    }

    void ShakeHands() {
        // Limits the handshake. Else a silent peer could keep the state at `Opening`, in which
        // `Connect` does nothing.
        _stream.set_option(websocket::stream_base::timeout::suggested(boost::beast::role_type::client));
        _stream.control_callback([this](websocket::frame_type type, boost::beast::string_view data) {
            if (type == websocket::frame_type::pong) ++_pongs;
            if (type == websocket::frame_type::ping) PostMessage({WebSocketMessage::Type::Ping, std::string{data}});
        });
        _stream.async_handshake(_client._authority, _client._path, [this](Error error) {
            if (!Survives(error)) return;
            _state = State::Open;
            _client.Post([&client = _client] { client.OnOpen.Dispatch(); });
            Read();
        });
    }

    void Read() {
        // While the connection is open, a read is always pending: it is what takes in pings and
        // pongs and notices a break.
        _stream.async_read(_incoming, [this](Error error, size_t) {
            if (error == websocket::error::closed) return EndCleanly();
            if (!Survives(error)) return;
            PostMessage({_stream.got_text() ? WebSocketMessage::Type::Text : WebSocketMessage::Type::Binary,
                         boost::beast::buffers_to_string(_incoming.data())});
            // Reading appends to the buffer, so the next message would else begin with this one.
            _incoming.clear();
            Read();
        });
    }

    // A broken connection is reported by the read that is always under way.
    void Write() {
        _stream.async_write(asio::buffer(_outgoing.front().Text), [this](Error error, size_t) {
            // `End` has then already queued `false` for this text, and its callback must not be
            // queued twice.
            if (HasEnded()) return;
            _client.Post(std::bind_front(std::move(_outgoing.front().Done), !error));
            _outgoing.pop_front();
            if (!_outgoing.empty()) Write();
        });
    }

    void PostMessage(WebSocketMessage message) {
        _client.Post([&client = _client, message = std::move(message)] { client.OnMessage.Dispatch(message); });
    }

    /// Ends the connection on an error.
    bool Survives(Error error) {
        // Only the first error is reported, as `OnError` and then `OnClose`. Handlers that run
        // after the end just stop.
        if (error && !HasEnded()) {
            _client.Post([&client = _client, text = error.message()] { client.OnError.Dispatch(text); });
            End({WebSocketClose::Abnormal, error.message(), false});
        }
        return !HasEnded();
    }

    void EndCleanly() { End({_stream.reason().code, _stream.reason().reason.c_str(), true}); }

    void End(WebSocketClose close) {
        if (std::exchange(_state, State::Ended) == State::Ended) return;
        for (const Outgoing& unsent : _outgoing) _client.Post(std::bind_front(unsent.Done, false));
        _client.Post([&client = _client, close = std::move(close)] { client.OnClose.Dispatch(close); });
    }

    WebSocket& _client;
    boost::beast::flat_buffer _incoming;
    std::deque<Outgoing> _outgoing;
    // Declared before the resolver and the stream, which need it until they are gone, and after
    // the buffers, which pending operations point into. Handlers still waiting are dropped without
    // being run.
    asio::io_context _io;
    Tcp::resolver _resolver{_io};
    websocket::stream<Tcp::socket, false> _stream{_io};
    State _state = State::Opening;
    int _pongs = 0;
    bool _pinging = false;
};

WebSocket::WebSocket(std::string_view address) {
    constexpr std::string_view Scheme = "ws://";
    const std::string_view rest = address.starts_with(Scheme) ? address.substr(Scheme.size()) : "";
    // After the scheme, "host:81?x=1" gives the authority "host:81" and the path "/?x=1". Blanks
    // and line breaks are refused, since both parts go into the handshake's request.
    _authority = rest.substr(0, rest.find_first_of("/?"));
    if (_authority.empty() || address.find_first_of(" \r\n") != address.npos) {
        throw std::invalid_argument(fmt::format("\"{}\" is not a ws:// address", address));
    }
    _path = rest.substr(_authority.size());
    if (!_path.starts_with('/')) _path.insert(0, "/");
}

WebSocket::~WebSocket() = default;

void WebSocket::Connect() {
    // A connection that ended during a `Ping` may still be here and is replaced. The events it
    // queued belong to the client and are still raised.
    if (_connection && !_connection->HasEnded()) return;
    _connection = std::make_unique<Connection>(*this);
    KeepPolling();
}

bool WebSocket::IsOpen() const {
    return _connection && _connection->IsOpen();
}

void WebSocket::Send(std::string text, Callback<bool> done) {
    if (!IsOpen()) return Post(std::bind_front(std::move(done), false));
    _connection->Send(std::move(text), std::move(done));
}

bool WebSocket::Ping(double realSeconds) {
    return IsOpen() && _connection->Ping(realSeconds);
}

void WebSocket::Post(std::function<void()> event) {
    _events.push_back(std::move(event));
    KeepPolling();
}

void WebSocket::KeepPolling() {
    if (!_polling.IsActive()) _polling = EveryFrame({this, &WebSocket::Poll});
}

void WebSocket::Poll() {
    if (_connection) _connection->Poll();
    if (_connection && _connection->HasEnded()) _connection.reset();
    // Comes before the events, so that a listener which connects or sends can start the polling
    // again.
    if (!_connection) _polling.Cancel();

    const Lifetime self = GetLifetime();  // A listener may destroy this client.
    // Taken out first, so that what a listener posts waits for a later run and does not change the
    // vector being walked.
    for (const auto& event : std::exchange(_events, {})) {
        if (self.IsAlive()) Log::Guarded(event);
    }
}

}  // namespace tarvello
