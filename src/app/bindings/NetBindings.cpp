#include "app/bindings/Bindings.h"
#include "net/NetworkSettings.h"
#include "net/cache/LocalDataManager.h"
#include "net/transport/MServerRequest.h"

namespace tarvello {

void BindNet(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindValue<NetworkSettings>(context.Settings<NetworkSettings>("NetworkSettings"));
    binder.BindShared<IServerRequest, MServerRequest>();
    binder.BindShared<ILocalDataManager, LocalDataManager>();
    binder.BindSignals<SignalOnAddRequestToQueue, SignalOnSendRequestToServer, SignalOnReciveAnswerFromServer>();
}

}  // namespace tarvello
