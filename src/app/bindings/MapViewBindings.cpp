#include "app/bindings/Bindings.h"
#include "mapview/IGlobalMapObjectViewSettings.h"
#include "mapview/MapViewSignals.h"
#include "platform/json/Fields.h"

namespace tarvello {

void BindMapView(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindValue<IGlobalMapObjectViewSettings>(
        context.Settings<GlobalMapObjectViewSettings>("MapObjectViewSettings"));
    binder.BindSignals<SignalOnMapObjectChangedSelect, SignalOnMapObjectViewMoved>();
}

}  // namespace tarvello
