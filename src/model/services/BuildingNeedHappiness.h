/*
 * Holds a building's service flags and the verdict drawn from them, both written by
 * SetActiveServices and read by the getters.
 */
#pragma once

#include "model/services/CoverageAware.h"
#include "model/services/IDwellingHouseMapObject.h"

namespace tarvello {

class ServicesBuildingsService;

class BuildingNeedHappiness : public CoverageAware<MapBuilding>, public virtual IBuildingNeedHappiness {
public:
    bool IsHappinessConnected() const override { return _isHappinessConnected.value_or(false); }
    bool HasService(ServiceBuildingType service) const override { return _affectedServices.ValueOr(service); }

    /// These reach it now, and no others.
    void SetActiveServices(const std::vector<ServiceBuildingType>& services);

private:
    Inject<ServicesBuildingsService> jServicesBuildingsService{this};

    // The keys are the services that count. Power must stay out: SetActiveServices asks
    // IsServiceUnlocked about each service that is absent, and that throws for power.
    OrderedMap<ServiceBuildingType, bool> _affectedServices{{ServiceBuildingType::School, false},
                                                            {ServiceBuildingType::Hospital, false},
                                                            {ServiceBuildingType::Police, false}};
    std::optional<bool> _isHappinessConnected;
};

}  // namespace tarvello
