/*
 * Turns the list of active services into one flag each and an overall verdict that ignores locked
 * ones.
 */
#include "model/services/BuildingNeedHappiness.h"

#include "model/services/ServicesBuildingsService.h"

namespace tarvello {

void BuildingNeedHappiness::SetActiveServices(const std::vector<ServiceBuildingType>& services) {
    bool hasAll = true;
    for (auto& [service, isActive] : _affectedServices) {
        isActive = std::ranges::find(services, service) != services.end();
        if (!isActive && jServicesBuildingsService->IsServiceUnlocked(service)) hasAll = false;
    }
    // An empty optional differs from false too, so the first call dispatches whatever the result.
    if (std::exchange(_isHappinessConnected, hasAll) != hasAll) OnHappinessChanged.Dispatch(hasAll);
}

}  // namespace tarvello
