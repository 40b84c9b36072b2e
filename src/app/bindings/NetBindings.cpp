#include "app/GameConfigData.h"
#include "app/bindings/Bindings.h"
#include "net/NetworkSettings.h"
#include "net/api/ServerCommunicator.h"
#include "net/cache/LocalDataManager.h"
#include "net/errors/SignalOnRequestError.h"
#include "net/login/AuthorizationSignals.h"
#include "net/login/ClientTime.h"
#include "net/player/MUserLevelsBalanceData.h"
#include "net/player/PlayerExperience.h"
#include "net/player/PlayerProfile.h"
#include "net/player/PlayerResources.h"
#include "net/player/PlayerSignals.h"
#include "net/serialization/JsonStringSerializer.h"
#include "net/socket/PlayerEventRecorder.h"
#include "net/socket/WebSocketSignals.h"
#include "net/transport/MServerRequest.h"

namespace tarvello {

void BindNet(TarvelloGameContext& context) {
    context.Binder().BindValue<NetworkSettings>(context.Settings<NetworkSettings>("NetworkSettings"));
    BindNetServices(context.Binder());
}

void BindNetServices(Injector& binder) {
    binder.BindShared<IServerRequest, MServerRequest>();
    binder.BindShared<ILocalDataManager, LocalDataManager>();
    binder.BindShared<IServerCommunicator, ServerCommunicator>();
    binder.BindShared<IStringSerializer, JsonStringSerializer>();
    binder.BindShared<IClientTime, ClientTime>();
    binder.BindSignals<SignalOnAddRequestToQueue, SignalOnSendRequestToServer, SignalOnReciveAnswerFromServer>();
    binder.BindSignals<SignalOnRequestError, AuthorizationStartedSignal, AuthorizationSuccessSignal>();

    binder.BindShared<IGameConfigData, GameConfigData>();
    binder.BindShared<IUserLevelsData, MUserLevelsBalanceData>();
    binder.BindShared<IPlayerProfile, PlayerProfile>();
    binder.BindShared<IPlayerResources, PlayerResources>();
    binder.BindShared<IPlayerExperience, PlayerExperience>();
    binder.BindSignals<SignalOnPlayerProfileLoaded, SignalOnSoftCurrencyStateChanged, SignalOnHardCurrencyStateChanged,
                       SignalOnGoldCurrencyStateChanged, SignalOnKivoGemsStateChanged, SignalOnHardCurrencyConsumed,
                       SignalOnKivoGemsDropped, SignalOnProductsStateChanged, SignalWarehouseProductsAmountChanged,
                       SignalExperienceUpdate, UserLevelUpSignal>();

    // The game has no address for the socket channel, so the rest of it stays unbound.
    binder.BindShared<PlayerEventRecorder>();
    binder.BindSignals<WebSocketEventSignals::Player>();
}

}  // namespace tarvello
