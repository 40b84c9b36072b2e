#include "app/bindings/Bindings.h"
#include "roads/FarmState.h"

namespace tarvello {

void BindRoads(TarvelloGameContext& context) {
    context.Binder().BindShared<FarmState>();
}

}  // namespace tarvello
