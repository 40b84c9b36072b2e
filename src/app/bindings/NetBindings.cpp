#include "app/GameConfigData.h"
#include "app/bindings/Bindings.h"
#include "net/NetworkSettings.h"
#include "net/cache/LocalDataManager.h"
#include "net/errors/SignalOnRequestError.h"
#include "net/login/AuthorizationSignals.h"
#include "net/player/PlayerSignals.h"
#include "net/transport/MServerRequest.h"

namespace tarvello {

void BindNet(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindValue<NetworkSettings>(context.Settings<NetworkSettings>("NetworkSettings"));
    binder.BindShared<IServerRequest, MServerRequest>();
    binder.BindShared<ILocalDataManager, LocalDataManager>();
    binder.BindSignals<SignalOnAddRequestToQueue, SignalOnSendRequestToServer, SignalOnReciveAnswerFromServer>();
    binder.BindSignals<SignalOnRequestError, AuthorizationStartedSignal, AuthorizationSuccessSignal>();

    binder.BindShared<IGameConfigData, GameConfigData>();
    binder.BindSignals<SignalOnPlayerProfileLoaded, SignalOnSoftCurrencyStateChanged, SignalOnHardCurrencyStateChanged,
                       SignalOnGoldCurrencyStateChanged, SignalOnKivoGemsStateChanged, SignalOnHardCurrencyConsumed,
                       SignalOnKivoGemsDropped, SignalOnProductsStateChanged, SignalWarehouseProductsAmountChanged,
                       SignalExperienceUpdate, UserLevelUpSignal>();
}

}  // namespace tarvello
