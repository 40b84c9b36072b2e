#pragma once

#include "model/buildings/IMapBuilding.h"
#include "model/services/ICityAoeService.h"

namespace tarvello {

/// A building that wants a school, a hospital and the police near it.
class IBuildingNeedHappiness : public virtual IMapBuilding {
public:
    /// It has every service that is unlocked; false until the server has first said.
    virtual bool IsHappinessConnected() const = 0;
    virtual bool HasService(ServiceBuildingType service) const = 0;

    Signal<bool> OnHappinessChanged;
};

class IDwellingHouseMapObject : public virtual IBuildingNeedHappiness {
public:
    /// A dwelling is always full.
    int CurrentPopulation() const { return MaxPopulation; }

    int MaxPopulation = 0;
};

}  // namespace tarvello
