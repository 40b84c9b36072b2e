/*
 * Game commands that open the socket, log in over it and keep it alive. Each holds its sequence
 * with Retain and lets it go with Release, while the server's replies arrive later through the
 * callback signals.
 */
#include "requests/socket/SocketCommands.h"

#include "core/logging/Logging.h"
#include "model/player/IPlayerProfile.h"
#include "net/IServerCommunicator.h"

namespace tarvello {

void ConnectSocketCommand::Execute() {
    Retain();
    jWebSocketConnector->OnSocketOpen.AddListener(_connecting, this, &ConnectSocketCommand::Release);
    jWebSocketConnector->OnSocketError.AddListener(_connecting, this, &ConnectSocketCommand::Release);
    jWebSocketConnector->OnSocketClose.AddListener(_connecting, this, &ConnectSocketCommand::Release);
    jWebSocketConnector->Create("");
    jWebSocketConnector->Connect();
}

void ConnectSocketCommand::Release() {
    // Drops all three listeners together, so a close that follows an error does not release the
    // command twice.
    _connecting.Reset();
    AGameCommand::Release();
}

void SendCommand::Execute() {
    // Returns before Retain, so without a connection the sequence is not held.
    if (!jWebSocketSender->Connected()) return;

    Retain();
    const std::string& token = jServerCommunicator->AccessToken;
    Json message = CreateMessage();
    message.Set("method", EnumName(RequestMethod::POST));
    // An empty token is sent as a default Json value, not as empty text.
    message.Set("access-token", token.empty() ? Json{} : Json(token));
    // Release is bound whatever the result, so a failed send does not block the sequence.
    jWebSocketSender->Send(message.ToString(), {this, &SendCommand::Release});
}

bool SendCommand::LogIfFailed(const SocketReply& reply) {
    if (reply.Error) Logging::LogError(LoggingChannel::Network, "Action " + reply.Action + ' ' + *reply.Error);
    return reply.Error.has_value();
}

void AuthSocketCommand::Execute() {
    SendCommand::Execute();
    WebSocketCallbackSignals::PlayerLogin.AddOnce(this, &AuthSocketCommand::OnPlayerLogin);
}

Json AuthSocketCommand::CreateMessage() const {
    const Json data = Json::Object{{"type", "android"}, {"device_id", ""}};
    // `data` is JSON text inside the JSON message, not a nested object.
    return Json::Object{{"data", data.ToString()}, {"uri", RequestConsts::PlayerLogin}};
}

void AuthSocketCommand::OnPlayerLogin(const SocketReply& reply) {
    // Keep-alive starts only after a login reply without an error.
    if (!LogIfFailed(reply)) jWebSocketSupporter->Start();
}

void SupportConnectionCommand::Execute() {
    SendCommand::Execute();
    WebSocketCallbackSignals::SupportConnection.AddOnce(this, [](const SocketReply& reply) { LogIfFailed(reply); });
}

Json SupportConnectionCommand::CreateMessage() const {
    return Json::Object{{"uri", RequestConsts::SupportConnection}, {"player-id", jPlayerProfile->Id.ToString()}};
}

}  // namespace tarvello
