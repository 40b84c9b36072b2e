/*
 * Gathers one request step by step and hands it to the transport. The setters change the request
 * or a flag and return the same object for chaining. Every way of reading the answer ends in Then,
 * which moves the request out, so a call can be finished only once.
 */
#include "net/ServerCall.h"

#include "core/logging/IDebug.h"
#include "core/utilities/Extensions.h"
#include "net/transport/IServerRequest.h"
#include "net/transport/WireFormat.h"

namespace tarvello {

ServerCall::ServerCall(const OwnedBy& owner, IServerRequest& transport, IStringSerializer& serializer, IDebug& debug,
                       RequestData request)
    : _owner(owner.GetLifetime()),
      _transport(transport),
      _serializer(serializer),
      _debug(debug),
      _request(std::move(request)) {}

ServerCall& ServerCall::Tail(LazyParameter restOfPath) {
    _request.UrlAdditionalParams = std::move(restOfPath);
    return *this;
}

ServerCall& ServerCall::Field(std::string name, LazyParameter value) {
    _request.Parameters.emplace_back(std::move(name), std::move(value));
    return *this;
}

ServerCall& ServerCall::Header(std::string name, std::string value) {
    _request.Headers.emplace_back(std::move(name), std::move(value));
    return *this;
}

ServerCall& ServerCall::Cached() {
    _isCached = true;
    return *this;
}

ServerCall& ServerCall::Logged(std::string prefix) {
    _logPrefix = std::move(prefix);
    return *this;
}

ServerCall& ServerCall::WrappedAs(std::string member) {
    _wrappingMember = std::move(member);
    return *this;
}

ServerCall& ServerCall::OnError(Callback<const ErrorData&> handler) {
    _request.RequestErrorCallback = std::move(handler);
    return *this;
}

void ServerCall::Then(TextHandler handler) {
    // Prefix, member and handler are copied, since this object is usually gone when the answer
    // comes; the debug object is held by reference and must last.
    const auto answered = [&debug = _debug, prefix = _logPrefix, member = _wrappingMember,
                           handler](const std::string& text) {
        // Logged without an argument still sets the optional, to an empty prefix, so the answer is
        // logged then too.
        if (prefix) debug.Log(MaskSecrets(*prefix + text));
        // Wrapped as "items", the list [1,2] reaches the handler as an object whose member "items"
        // is [1,2].
        member.empty() ? handler(text) : handler(StringExtensions::WrapToJsonObjectWithField(text, member));
    };
    _request.SuccessCallback = {_owner, answered};
    _isCached ? _transport.SendRequestHash(std::move(_request)) : _transport.SendRequest(std::move(_request));
}

void ServerCall::Ignore(Callback<> callback) {
    Then([callback](const std::string&) { callback(); });
}

void ServerCall::ThrowUnreadable(const std::string& path) {
    throw std::runtime_error("The answer to " + path + " could not be read");
}

}  // namespace tarvello
