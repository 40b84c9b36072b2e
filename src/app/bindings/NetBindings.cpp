#include "app/bindings/Bindings.h"
#include "net/api/ServerCommunicator.h"
#include "net/errors/ReloadOffer.h"
#include "net/errors/SignalOnRequestError.h"
#include "net/login/AuthorizationSignals.h"
#include "net/player/MUserLevelsBalanceData.h"
#include "net/player/PlayerExperience.h"
#include "net/player/PlayerProfile.h"
#include "net/player/PlayerResources.h"
#include "net/player/PlayerSignals.h"
#include "net/serialization/JsonStringSerializer.h"
#include "net/socket/PlayerEventRecorder.h"
#include "net/socket/WebSocketSignals.h"
#include "net/transport/MServerRequest.h"
#include "net/transport/RequestData.h"

namespace tarvello {

void ServerBinds(Injector& binder) {
    binder.BindShared<IServerRequest, MServerRequest>();
    binder.BindShared<IServerCommunicator, ServerCommunicator>();
    binder.BindShared<IStringSerializer, JsonStringSerializer>();
    binder.BindShared<ReloadOffer>();
    binder.BindSignals<SignalOnAddRequestToQueue, SignalOnSendRequestToServer, SignalOnReciveAnswerFromServer>();
    binder.BindSignals<SignalOnRequestError, AuthorizationStartedSignal, AuthorizationSuccessSignal>();
}

void PlayerProfileBinds(Injector& binder) {
    binder.BindShared<IPlayerProfile, PlayerProfile>();
    binder.BindShared<IPlayerResources, PlayerResources>();
    binder.BindSignals<SignalOnPlayerProfileLoaded, SignalOnSoftCurrencyStateChanged, SignalOnHardCurrencyStateChanged,
                       SignalOnGoldCurrencyStateChanged, SignalOnKivoGemsStateChanged, SignalOnHardCurrencyConsumed,
                       SignalOnKivoGemsDropped, SignalOnProductsStateChanged, SignalWarehouseProductsAmountChanged>();
}

void CommonLevelsBinds(Injector& binder) {
    binder.BindShared<IUserLevelsData, MUserLevelsBalanceData>();
    binder.BindShared<IPlayerExperience, PlayerExperience>();
    binder.BindSignals<SignalExperienceUpdate, UserLevelUpSignal>();
}

// The game has no address for the socket channel, so all of it but these two groups stays unbound.
void BindsMessageCallbackSignals(Injector& binder) {
    binder.BindSignals<WebSocketEventSignals::Player>();
}

void BindsMessageEventHandlers(Injector& binder) {
    binder.BindShared<PlayerEventRecorder>();
}

}  // namespace tarvello
