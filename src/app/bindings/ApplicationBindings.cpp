/*
 * Binds the settings and the services that the whole application uses. Settings files are loaded
 * while binding and go in as ready values, whereas the services are shared and made on demand.
 * Timers and object pools are fresh, so each request gets its own and no two holders disturb each
 * other's state.
 */
#include "app/bindings/Bindings.h"
#include "app/settings/GamePrefs.h"
#include "app/settings/GameSettings.h"
#include "client/ClientSettings.h"
#include "core/game/ApplicationSignals.h"
#include "core/game/GameLoadingModel.h"
#include "core/game/IBuildSettings.h"
#include "core/logging/Debug.h"
#include "core/pools/MObjectsPull.h"
#include "core/time/TimeTimer.h"
#include "core/time/TimerManager.h"
#include "features/GameConfigData.h"
#include "mapview/maps/GameManager.h"
#include "model/city/CityLoadingSignals.h"
#include "model/city/ICityMapSettings.h"
#include "net/NetworkSettings.h"
#include "net/cache/LocalDataManager.h"
#include "net/login/ClientTime.h"

namespace tarvello {

// The context's BuildSettings must be set by now, since the pointer it holds at this moment is
// what gets bound.
void SettingsBinds(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindValue<IBuildSettings>(context.BuildSettings);
    binder.BindValue<NetworkSettings>(context.Settings<NetworkSettings>("NetworkSettings"));
    binder.BindValue<ClientSettings>(context.Settings<ClientSettings>("ClientSettings"));
    binder.BindValue<ICityMapSettings>(context.Settings<ICityMapSettings>("CityMapSettings"));
    binder.BindShared<IGamePrefs, GamePrefs>();
    // Loads one more settings file, SoundSettings, so it needs the context and not just the
    // injector.
    BindSound(context);
}

void GameManagerBinds(Injector& binder) {
    binder.BindShared<IGameManager, GameManager>();
    binder.BindShared<GameLoadingModel>();
    // ApplicationEventsView injects SignalOnApplicationPause from here; the quit signal is bound
    // in the context's constructor instead.
    binder.BindSignals<SignalOnApplicationPause, GameDataLoadedSignal, SignalOnFinishLoadCityMapSequence,
                       SignalOnCityMapLoaded>();
}

void UtilitesBinds(Injector& binder) {
    // TarvelloGameRoot asks for this manager to save on a pause and on quitting.
    binder.BindShared<ILocalDataManager, LocalDataManager>();
    binder.BindShared<IDebug, Debug>();
    binder.BindShared<ITimerManager, TimerManager>();
    binder.BindSignals<ServerTimeTickSignal>();
}

void GameSettingsBinds(Injector& binder) {
    binder.BindShared<IGameSettings, GameSettings>();
}

void CommonBinds(Injector& binder) {
    binder.BindShared<IClientTime, ClientTime>();
    binder.BindFresh<ITimer, TimeTimer>();
    // One class stands behind three pool interfaces, but a request through one never returns a
    // pool obtained through another.
    binder.BindFresh<IObjectsPull, MObjectsPull>();
    binder.BindFresh<IObjectPullWithLevel, MObjectsPull>();
    binder.BindFresh<IObjectPullWithPeek, MObjectsPull>();
}

void ConfigsBinds(Injector& binder) {
    binder.BindShared<IGameConfigData, GameConfigData>();
}

}  // namespace tarvello
