#pragma once

#include "model/player/IPlayerExperience.h"
#include "model/services/ICityAoeService.h"
#include "platform/inject/Inject.h"

namespace tarvello {

/// From which level on the citizens ask for each service.
class ServicesBuildingsService final : public Injectable {
public:
    /// Throws for power, which is no service to citizens.
    bool IsServiceUnlocked(ServiceBuildingType service) const {
        return _shownLevels.At(service) - 1 <= jPlayerExperience->CurrentLevel;
    }

private:
    Inject<IPlayerExperience> jPlayerExperience{this};

    const OrderedMap<ServiceBuildingType, int> _shownLevels{
        {ServiceBuildingType::School, 2}, {ServiceBuildingType::Hospital, 5}, {ServiceBuildingType::Police, 99}};
};

}  // namespace tarvello
