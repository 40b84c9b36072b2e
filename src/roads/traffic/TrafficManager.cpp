/*
 * Finds a sector's controller by comparing the ids that the controllers report.
 */
#include "roads/traffic/TrafficManager.h"

#include "platform/json/Fields.h"
#include "platform/values/Find.h"
#include "roads/traffic/TrafficController.h"

namespace tarvello {

REGISTER_COMPONENTS(TrafficManager);

void TrafficManager::Describe(Fields& fields) {
    // The second `TrafficConfig` is the member inherited from `ITrafficManager`, not the type.
    fields("TrafficConfig", TrafficConfig)("TrafficControllers", _trafficControllers);
}

TrafficController* TrafficManager::GetTrafficController(Id_IBusinessSector sector) const {
    return FindPointerBy(_trafficControllers, &TrafficController::BusinessSectorId, sector).Get();
}

}  // namespace tarvello
