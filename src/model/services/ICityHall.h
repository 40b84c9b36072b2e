#pragma once

#include "model/buildings/IMapBuilding.h"

namespace tarvello {

/// The building that caps the population and collects the taxes.
class ICityHall : public virtual IMapBuilding {
public:
    virtual int TotalPopulation() const = 0;
    virtual int PopulationCapacity() const = 0;

    /// The limit in force: during its own upgrade, still the level before's.
    virtual int MaxPopulation() const = 0;
    bool CanFitMorePeople(int amount) const { return MaxPopulation() >= int64_t{amount} + PopulationCapacity(); }

    int MaxTimeToGenerateTaxes = 0;
    int LimitOfPopulation = 0;
};

}  // namespace tarvello
