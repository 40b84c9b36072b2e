#include "app/bindings/Bindings.h"
#include "features/restaurant/IRestaurant.h"

namespace tarvello {

void BindFeatures(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindSignals<SignalOnRestaurantConfigLoaded>();
}

}  // namespace tarvello
