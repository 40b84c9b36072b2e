/*
 * One object serves as both connector and sender, so commands that inject either interface can
 * share a single socket.
 */
#pragma once

#include "platform/http/WebSocket.h"
#include "platform/inject/Inject.h"
#include "requests/socket/IWebSocket.h"

namespace tarvello {

class IDebug;

class WebSocketService final : public IWebSocketConnector, public IWebSocketSender, public Injectable {
public:
    // Overrides the method of both interfaces, and is false before Create.
    bool Connected() override { return _webSocket && _webSocket->Ping(); }
    void Create(const std::string& url) override;
    void Connect() override;
    void Ping() override;
    void Send(std::string message, Callback<bool> onComplete) override;

private:
    void OnOpen();
    void OnMessage(const WebSocketMessage& message);
    void OnError(const std::string& message);
    void OnClose(const WebSocketClose& close);

    Inject<ITextMessageHandler> jTextMessageHandler{this};
    Inject<IDebug> jDebug{this};

    // Null until Create; a further Create replaces it.
    std::unique_ptr<WebSocket> _webSocket;
};

}  // namespace tarvello
