/*
 * Builds every server request from a method and a path, adds the shared error handler, and passes
 * the transport's queue reset and the current city's id through.
 */
#include "requests/ServerCommunicator.h"

#include "model/city/IUserCity.h"
#include "net/transport/IServerRequest.h"

namespace tarvello {

void ServerCommunicator::StopAndClearServerQueue() {
    jServerRequest->StopAndClearRequestQueue();
}

ServerCall ServerCommunicator::Call(RequestMethod method, std::string path) {
    RequestData request{.RequestMethod = method, .URL = std::move(path)};
    request.RequestErrorCallback = {this, [this](const ErrorData& error) { OnRequestError(error); }};
    // The braces construct the ServerCall in place from the shared services and the moved request.
    return {this, *jServerRequest, *jStringSerializer, *jDebug, std::move(request)};
}

Id_IUserCity ServerCommunicator::CurrentCityId() const {
    return jUserCity->Id;
}

}  // namespace tarvello
