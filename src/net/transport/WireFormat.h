#pragma once

#include "net/transport/RequestData.h"

namespace tarvello {

/// "key=value&key=value", as a query or the body of a PUT; one blank for no fields.
std::string ParameterString(const HttpFields& fields);

/// The fields with their lazy values produced.
HttpFields Evaluate(const RequestFields& fields);

/// The signed HTTP request to `address`. Before the login there is no token.
HttpRequest BuildRequest(RequestMethod method, const std::string& address, const HttpFields& fields,
                         const HttpFields& headers, const std::string& accessToken, int64_t time);

/// For the log: the text, JSON or form fields, with the values of tokens and of the device id hidden.
std::string MaskSecrets(std::string text);

}  // namespace tarvello
