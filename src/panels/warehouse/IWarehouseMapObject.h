#pragma once

#include "model/buildings/IMapBuilding.h"

namespace tarvello {

class IWarehouseMapObject : public virtual IMapBuilding {
public:
    /// How many units it holds.
    virtual int CurrentCapacity() const = 0;

    int MaxCapacity = 0;
};

}  // namespace tarvello
