#include "roads/traffic/TrafficManager.h"

#include "platform/json/Fields.h"
#include "roads/traffic/TrafficController.h"

namespace tarvello {

REGISTER_COMPONENTS(TrafficManager);

void TrafficManager::Describe(Fields& fields) {
    fields("TrafficConfig", TrafficConfig)("TrafficControllers", _trafficControllers);
}

TrafficController* TrafficManager::GetTrafficController(Id_IBusinessSector sector) const {
    const auto found = std::ranges::find(_trafficControllers, sector, &TrafficController::BusinessSectorId);
    return found == _trafficControllers.end() ? nullptr : found->Get();
}

}  // namespace tarvello
