#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "platform/object/Signal.h"

namespace tarvello {

struct WebSocketMessage {
    enum class Type { Text, Binary, Ping };

    Type Kind;
    std::string Data;
};

struct WebSocketClose {
    static constexpr uint16_t Abnormal = 1006;

    uint16_t Code;
    std::string Reason;
    bool WasClean;
};

/// A websocket client. It works, and raises its signals, in the main loop's frames. Destroying it drops the connection
/// silently.
class WebSocket final : public Owner {
public:
    /// Throws `std::invalid_argument` unless the address is "ws://host[:port][/path]".
    explicit WebSocket(std::string_view address);
    ~WebSocket() override;

    /// Returns at once. Does nothing while a connection is open or opening.
    void Connect();
    bool IsOpen() const;

    /// A text frame. `done` hears, in a later frame, whether it was sent.
    void Send(std::string text, Callback<bool> done = {});

    /// Blocks until the peer answers. False when it does not in time, or no connection is open.
    bool Ping(double realSeconds = 5);

    Signal<> OnOpen;
    Signal<const WebSocketMessage&> OnMessage;

    /// `OnClose` follows, with the code `Abnormal`.
    Signal<const std::string&> OnError;
    Signal<const WebSocketClose&> OnClose;

private:
    class Connection;

    void Post(std::function<void()> event);
    void KeepPolling();
    void Poll();

    std::string _authority;
    std::string _path;
    std::vector<std::function<void()>> _events;
    std::unique_ptr<Connection> _connection;
    Subscription _polling;
};

}  // namespace tarvello
