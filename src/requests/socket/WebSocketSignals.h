#pragma once

#include <optional>

#include "platform/json/Json.h"
#include "platform/object/Signal.h"

namespace tarvello {

namespace RequestConsts {

inline constexpr std::string_view PlayerLogin = "/v1/auth/login";
inline constexpr std::string_view SupportConnection = "/v1/user/ping";

}  // namespace RequestConsts

namespace ModelConsts {

inline constexpr std::string_view Player = R"(app\model\Player)";

}  // namespace ModelConsts

/// The server's reply to a message.
struct SocketReply {
    void Describe(auto& fields) { fields("action", Action)("status", Status)("response", Response)("error", Error); }

    std::string Action;  ///< The path of the message.
    bool Status = false;
    Json Response;
    std::optional<std::string> Error;
};

/// A change on the server.
struct SocketEventResponse {
    void Describe(auto& fields) {
        fields("model", Model)("operationType", OperationType)("fullDocument", FullDocument);
        fields("updatedFields", UpdatedFields)("documentKey", DocumentKey);
    }

    std::string Model;  ///< The kind of what has changed.
    std::string OperationType;
    Json FullDocument;  ///< All of it, as it is now.
    Json UpdatedFields;
    std::string DocumentKey;
};

using WebSocketCallbackSignal = Signal<const SocketReply&>;

/// They outlast a reload; their listeners do not.
struct WebSocketCallbackSignals {
    static inline WebSocketCallbackSignal PlayerLogin;
    static inline WebSocketCallbackSignal SupportConnection;
};

namespace WebSocketSendSignals {

struct SendSupportConnectionSignal : Signal<> {};
struct ReconnectSocketSignal : Signal<> {};
struct ReauthorizeSocketSignal : Signal<> {};

}  // namespace WebSocketSendSignals

namespace WebSocketEventSignals {

struct Player : Signal<const Json&> {};

}  // namespace WebSocketEventSignals

}  // namespace tarvello
