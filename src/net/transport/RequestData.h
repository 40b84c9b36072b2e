#pragma once

#include <functional>
#include <string>
#include <vector>

#include "platform/http/HttpMessages.h"
#include "platform/object/Signal.h"
#include "platform/values/Enum.h"

namespace tarvello {

NAMED_ENUM(RequestMethod, GET, POST, PUT, DELETE);

/// A text that may be produced only when its request is sent, so that it can be an id which an earlier request has yet
/// to deliver. The function must hold on to whatever it reads.
class LazyParameter {
public:
    LazyParameter(std::string value = {}) : _value(std::move(value)) {}
    LazyParameter(const char* value) : _value(value) {}

    template <std::invocable Function>
    LazyParameter(Function produce) : _produce(std::move(produce)) {}

    std::string GetValue() const { return _produce ? _produce() : _value; }
    bool IsLazy() const { return static_cast<bool>(_produce); }

private:
    std::string _value;
    std::function<std::string()> _produce;
};

/// In the order in which they are sent.
using RequestFields = std::vector<std::pair<std::string, LazyParameter>>;

struct ErrorData {
    int HttpErrorCode = 0;  ///< 0 when no answer came.
    std::string ErrorMessage;
    std::string URL;
    std::string Response;
};

using IErrorData = ErrorData;

/// Gets the body of the answer. If it throws, the request has failed.
using RequestCompleteDelegate = Callback<const std::string&>;

/// One request to the game server.
struct RequestData {
    std::string GetURL() const { return URL + UrlAdditionalParams.GetValue(); }

    tarvello::RequestMethod RequestMethod = tarvello::RequestMethod::GET;
    std::string URL;                    ///< The path, from its first '/'.
    LazyParameter UrlAdditionalParams;  ///< The rest of the path.
    RequestFields Parameters;
    HttpFields Headers;
    RequestCompleteDelegate SuccessCallback;
    Callback<const ErrorData&> RequestErrorCallback;

    // The transport fills these in.
    int64_t UTC0 = 0;  ///< The game clock when it was queued.
    int StatusCode = 0;
    std::string ServerAnswer;
    float Duration = 0;  ///< Of the last attempt, in milliseconds.
};

// For the debug view of the queue; the transport dispatches none of them.
struct SignalOnAddRequestToQueue : Signal<const RequestData&> {};
struct SignalOnSendRequestToServer : Signal<const RequestData&> {};
struct SignalOnReciveAnswerFromServer : Signal<const RequestData&> {};

}  // namespace tarvello
