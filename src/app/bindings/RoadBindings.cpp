#include "app/bindings/Bindings.h"
#include "roads/FarmState.h"
#include "roads/RoadSignals.h"

namespace tarvello {

void BindRoads(TarvelloGameContext& context) {
    context.Binder().BindShared<FarmState>();
    context.Binder().BindSignals<TileOfRoadEditedSignal>();
}

}  // namespace tarvello
