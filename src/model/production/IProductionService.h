#pragma once

#include "core/framework/IGameService.h"
#include "model/production/IProduceSlot.h"

namespace tarvello {

/// The server's account of one building's running jobs.
struct BuildingProductionInfo {
    void Describe(auto& fields) { fields("map_building_id", BuildingId)("production", ProductionSlots); }

    Id_IMapObject BuildingId;
    std::vector<ProduceSlotPtr> ProductionSlots;
};

/// Knows how the city's status effects change the speed of production.
class IProductionService : public IGameService {
public:
    /// Despite its name, the whole duration of a job, in seconds.
    virtual float GetProductionTimeMultiplier(const ProducingItemData& recipe) const = 0;

    /// Takes the time left of every running job from the server.
    virtual void UpdateBuildingProductionSlots(Callback<> updated = {}) = 0;
};

}  // namespace tarvello
