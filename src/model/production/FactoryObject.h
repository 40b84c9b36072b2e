#pragma once

#include "model/production/ProductionBuilding.h"

namespace tarvello {

struct SignalFactoryProduceSlotFinished;

/// Every job's timer runs from its start and spans the wait before it; when its turn comes, it is put right.
class FactoryObject final : public OfKind<MapObjectintTypes::Factory, ProductionBuilding, IFactoryObject> {
private:
    float QueueProductionTime() const override;
    void RemoveResources(const ProducingItemData& recipe) override;
    void OnSlotTimerEnded() override;
    void FinishVerifyProduceGood(const ProduceSlotPtr& slot) override;

    /// Of those with time left, the one with the least; null when there is none.
    IProduceSlot* NextJob() const;

    Inject<SignalFactoryProduceSlotFinished> jSignalFactoryProduceSlotFinished{this};
};

}  // namespace tarvello
