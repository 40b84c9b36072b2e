/*
 * Parses a text frame and routes it: a reply goes to the signal for its path, a player change to
 * the recorder. Errors from either route end in the catch of Handle.
 */
#include "requests/socket/TextMessageHandler.h"

#include "core/logging/IDebug.h"
#include "net/transport/WireFormat.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "requests/socket/PlayerEventRecorder.h"
#include "requests/socket/WebSocketSignals.h"

namespace tarvello {

void TextMessageHandler::Handle(const std::string& message) {
    // The log lines that quote the message use this masked copy; parsing needs the original.
    const std::string shown = MaskSecrets(message);
    jDebug->Log("[Network] Web socket message " + shown);
    try {
        const Json frame = Json::Parse(message);
        if (!frame.IsObject()) frame.Reject("an object");
        if (frame.Members().empty()) return Log::Error("There is no properties in message {}", shown);

        // Member order matters: {"status": true, "action": "x"} is not taken as a reply, since
        // "status" comes first.
        const std::string& first = frame.Members().front().Name;
        if (first == "action") return HandleReply(frame);
        if (first == "model") return HandleEvent(frame);
        Log::Error("There is no handler to handle with firstPropertyName {}", first);
    } catch (const std::exception&) {
        Log::Error("Message cant be parsed message {}", shown);
    }
}

void TextMessageHandler::HandleReply(const Json& frame) {
    const auto reply = FromJson<SocketReply>(frame);
    if (reply.Action == RequestConsts::PlayerLogin) return WebSocketCallbackSignals::PlayerLogin.Dispatch(reply);
    if (reply.Action == RequestConsts::SupportConnection)
        return WebSocketCallbackSignals::SupportConnection.Dispatch(reply);
    Log::Warning("[Network] Callback response Handler for {} not registered.", reply.Action);
}

void TextMessageHandler::HandleEvent(const Json& frame) {
    const auto event = FromJson<SocketEventResponse>(frame);
    // Comes before the model check, so an event without a document is dropped quietly whatever its
    // model.
    if (event.FullDocument.IsNull()) return;
    if (event.Model != ModelConsts::Player) frame["model"].Reject("a known model");
    jPlayerEventRecorder->Record(event.FullDocument);
}

}  // namespace tarvello
