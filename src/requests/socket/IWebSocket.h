#pragma once

#include <string>

#include "platform/object/Signal.h"

namespace tarvello {

/// The connection of the push channel. Everything that it reports comes on the main thread.
class IWebSocketConnector {
public:
    virtual ~IWebSocketConnector() = default;

    /// Pings, and waits for the answer.
    virtual bool Connected() = 0;

    /// Throws `std::invalid_argument` for an address that is empty or no websocket's.
    virtual void Create(const std::string& url) = 0;

    /// Returns at once.
    virtual void Connect() = 0;

    /// Logs whether it is `Connected`.
    virtual void Ping() = 0;

    Signal<> OnSocketOpen;
    Signal<const std::string&> OnSocketError;
    Signal<uint16_t /*code*/, const std::string& /*reason*/> OnSocketClose;
};

class IWebSocketSender {
public:
    virtual ~IWebSocketSender() = default;

    virtual bool Connected() = 0;
    virtual void Send(std::string message, Callback<bool /*sent*/> onComplete) = 0;
};

/// Asks, by the send signals, for whatever keeps the connection up.
class IWebSocketSupporter {
public:
    virtual ~IWebSocketSupporter() = default;

    /// Does nothing without a connection.
    virtual void Start() = 0;
};

class ITextMessageHandler {
public:
    virtual ~ITextMessageHandler() = default;

    /// Never throws: what it cannot use, it logs.
    virtual void Handle(const std::string& message) = 0;
};

}  // namespace tarvello
