#pragma once

#include "core/values/ModelIds.h"
#include "roads/traffic/TrafficConfig.h"

namespace tarvello {

class TrafficController;

/// Knows the traffic of every sector, and the tuning that they share.
class ITrafficManager {
public:
    virtual ~ITrafficManager() = default;

    /// Null for a sector without traffic.
    virtual TrafficController* GetTrafficController(Id_IBusinessSector sector) const = 0;

    tarvello::TrafficConfig TrafficConfig;
};

}  // namespace tarvello
