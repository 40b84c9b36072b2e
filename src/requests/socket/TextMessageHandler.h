#pragma once

#include "platform/inject/Inject.h"
#include "requests/socket/IWebSocket.h"

namespace tarvello {

class IDebug;
class Json;
class PlayerEventRecorder;

/// Routes a frame by the name of its first member: "action" is a reply, and "model" a change on the server.
class TextMessageHandler final : public ITextMessageHandler, public Injectable {
public:
    void Handle(const std::string& message) override;

private:
    static void HandleReply(const Json& frame);
    void HandleEvent(const Json& frame);

    Inject<IDebug> jDebug{this};
    Inject<PlayerEventRecorder> jPlayerEventRecorder{this};
};

}  // namespace tarvello
