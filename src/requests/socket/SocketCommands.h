#pragma once

#include "core/framework/AGameCommand.h"
#include "requests/socket/IWebSocket.h"
#include "requests/socket/WebSocketSignals.h"

namespace tarvello {

class IPlayerProfile;
class IServerCommunicator;

/// Holds its sequence until the connection has opened or failed. The game has no address to give it.
class ConnectSocketCommand final : public AGameCommand {
public:
    void Execute() override;
    void Release() override;

private:
    Inject<IWebSocketConnector> jWebSocketConnector{this};
    Scope _connecting;
};

/// Sends one message, if there is a connection, and holds its sequence until that has gone.
class SendCommand : public AGameCommand {
public:
    void Execute() override;

protected:
    /// Says whether the reply has an error.
    static bool LogIfFailed(const SocketReply& reply);

private:
    /// The members before the method and the token.
    virtual Json CreateMessage() const = 0;

    Inject<IWebSocketSender> jWebSocketSender{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
};

/// Logs in, and then has the connection kept up.
class AuthSocketCommand final : public SendCommand {
public:
    void Execute() override;

private:
    Json CreateMessage() const override;
    void OnPlayerLogin(const SocketReply& reply);

    Inject<IWebSocketSupporter> jWebSocketSupporter{this};
};

/// The keep-alive.
class SupportConnectionCommand final : public SendCommand {
public:
    void Execute() override;

private:
    Json CreateMessage() const override;

    Inject<IPlayerProfile> jPlayerProfile{this};
};

}  // namespace tarvello
