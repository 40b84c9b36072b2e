#include "requests/ServerCommunicator.h"

#include "model/city/IUserCity.h"
#include "model/objects/IMapObject.h"
#include "net/transport/IServerRequest.h"

namespace tarvello {

LazyId LazyMapId(IMapObject& object) {
    return [kept = object.shared_from_this()] { return kept->GetMapIDString(); };
}

void ServerCommunicator::StopAndClearServerQueue() {
    jServerRequest->StopAndClearRequestQueue();
}

ServerCall ServerCommunicator::Call(RequestMethod method, std::string path) {
    RequestData request{.RequestMethod = method, .URL = std::move(path)};
    request.RequestErrorCallback = {this, [this](const ErrorData& error) { OnRequestError(error); }};
    return {this, *jServerRequest, *jStringSerializer, *jDebug, std::move(request)};
}

Id_IUserCity ServerCommunicator::CurrentCityId() const {
    return jUserCity->Id;
}

}  // namespace tarvello
