#pragma once

#include "model/buildings/IMapBuilding.h"

namespace tarvello {

class IOrderDeskMapBuilding : public virtual IMapBuilding {
public:
    /// The sector whose orders it takes.
    BusinessSectorsTypes OrderDeskSectorType() const { return ServedSector(*this); }
};

}  // namespace tarvello
