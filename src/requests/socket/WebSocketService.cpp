/*
 * Owns the platform socket and translates its events: open, error and close are logged and passed
 * on as signals, and text goes to the message handler. Create has to come before Connect.
 */
#include "requests/socket/WebSocketService.h"

#include "core/logging/IDebug.h"
#include "platform/values/Format.h"

namespace tarvello {

void WebSocketService::Create(const std::string& url) {
    // The new socket is built before the old one is destroyed, so if the constructor throws, the
    // old one stays.
    _webSocket = std::make_unique<WebSocket>(url);
    _webSocket->OnOpen.AddListener(this, &WebSocketService::OnOpen);
    _webSocket->OnMessage.AddListener(this, &WebSocketService::OnMessage);
    _webSocket->OnError.AddListener(this, &WebSocketService::OnError);
    _webSocket->OnClose.AddListener(this, &WebSocketService::OnClose);
}

void WebSocketService::Connect() {
    if (!_webSocket) throw std::logic_error("WebSocketService: Create must come before Connect");
    _webSocket->Connect();
}

void WebSocketService::Ping() {
    // Connected sends a real ping, so this is a live check and not a stored flag.
    if (Connected()) return jDebug->Log("[Network] WebSocketService: Socket is alive, it is checked by Ping");
    jDebug->LogError("[Network] WebSocketService: Socket is dead, it is checked by Ping");
}

void WebSocketService::Send(std::string message, Callback<bool> onComplete) {
    // Without a socket the callback gets false before Send returns.
    if (!_webSocket) return onComplete(false);
    _webSocket->Send(std::move(message), std::move(onComplete));
}

void WebSocketService::OnOpen() {
    jDebug->Log("[Network] WebSocketService: Socket is open");
    OnSocketOpen.Dispatch();
}

void WebSocketService::OnMessage(const WebSocketMessage& message) {
    if (message.Kind == WebSocketMessage::Type::Ping) jDebug->Log("[Network] Ping, text " + message.Data);
    // Other kinds of message are dropped without a log line.
    if (message.Kind == WebSocketMessage::Type::Text) jTextMessageHandler->Handle(message.Data);
}

void WebSocketService::OnError(const std::string& message) {
    jDebug->LogError("[Network] WebSocketService error Message " + message + " Exception.Message ");
    OnSocketError.Dispatch(message);
}

void WebSocketService::OnClose(const WebSocketClose& close) {
    // Logged as an error even when the close was clean; WasClean does not reach the listeners.
    jDebug->LogError(Format("[Network] WebSocketService close Code {0} Reason {1} WasClean {2}", close.Code,
                            close.Reason, close.WasClean));
    OnSocketClose.Dispatch(close.Code, close.Reason);
}

}  // namespace tarvello
