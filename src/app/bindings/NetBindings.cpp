/*
 * Binds the request layer to its interfaces, along with the signals that follow a request from
 * queue to answer or error and those for authorization. Callers ask for interfaces such as
 * IServerCommunicator, so an implementation can be exchanged here without touching them.
 */
#include "app/bindings/Bindings.h"
#include "net/login/AuthorizationSignals.h"
#include "net/transport/MServerRequest.h"
#include "net/transport/RequestData.h"
#include "net/transport/SignalOnRequestError.h"
#include "requests/JsonStringSerializer.h"
#include "requests/ServerCommunicator.h"
#include "requests/socket/PlayerEventRecorder.h"
#include "requests/socket/WebSocketSignals.h"
#include "ui/errors/ReloadOffer.h"

namespace tarvello {

void ServerBinds(Injector& binder) {
    binder.BindShared<IServerRequest, MServerRequest>();
    binder.BindShared<IServerCommunicator, ServerCommunicator>();
    binder.BindShared<IStringSerializer, JsonStringSerializer>();
    // The failure handlers set up in StartApplicationSequenceBinds fetch this interface at the
    // moment something fails, so it has to be bound by then.
    binder.BindShared<IReloadOffer, ReloadOffer>();
    binder.BindSignals<SignalOnAddRequestToQueue, SignalOnSendRequestToServer, SignalOnReciveAnswerFromServer>();
    binder.BindSignals<SignalOnRequestError, AuthorizationStartedSignal, AuthorizationSuccessSignal>();
}

// The game has no address for the socket channel, so all of it but these two groups stays unbound.
void BindsMessageCallbackSignals(Injector& binder) {
    binder.BindSignals<WebSocketEventSignals::Player>();
}

void BindsMessageEventHandlers(Injector& binder) {
    binder.BindShared<PlayerEventRecorder>();
}

}  // namespace tarvello
