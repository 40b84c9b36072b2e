#include "app/ApplicationSignals.h"
#include "app/CityLoadingSignals.h"
#include "app/GameLoadingModel.h"
#include "app/bindings/Bindings.h"
#include "app/settings/GamePrefs.h"
#include "app/settings/IBuildSettings.h"
#include "app/settings/ICityMapSettings.h"
#include "core/logging/Debug.h"
#include "core/pools/MObjectsPull.h"
#include "core/time/TimeTimer.h"
#include "core/time/TimerManager.h"

namespace tarvello {

void BindApplication(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindValue<IBuildSettings>(context.BuildSettings);
    binder.BindValue<ICityMapSettings>(context.Settings<ICityMapSettings>("CityMapSettings"));
    binder.BindShared<IGamePrefs, GamePrefs>();
    binder.BindShared<GameLoadingModel>();

    binder.BindShared<IDebug, Debug>();
    binder.BindShared<ITimerManager, TimerManager>();
    binder.BindFresh<ITimer, TimeTimer>();
    binder.BindFresh<IObjectsPull, MObjectsPull>();
    binder.BindFresh<IObjectPullWithLevel, MObjectsPull>();
    binder.BindFresh<IObjectPullWithPeek, MObjectsPull>();

    binder.BindSignals<UpdateTickSignal, ServerTimeTickSignal, SignalOnApplicationPause, SignalGameInitialized,
                       SignalUserCreated, GameDataLoadedSignal, SignalOnFinishLoadCityMapSequence,
                       SignalOnCityMapLoaded, FinishApplicationInitSignal, HidePreloaderAfterGameLaunchSignal,
                       PostLoadingActionsCompleteSignal>();
}

}  // namespace tarvello
