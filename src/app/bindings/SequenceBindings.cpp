#include "app/ApplicationSignals.h"
#include "app/CityLoadingSignals.h"
#include "app/bindings/Bindings.h"

namespace tarvello {

void BindSequences(TarvelloGameContext& context) {
    context.Binder()
        .BindSignals<StartInitApplicationSignal, SignalLoadCityMapSequence, SignalPostLoadingAction,
                     SignalReloadApplication, SignalDisposeGameServices>();
}

}  // namespace tarvello
