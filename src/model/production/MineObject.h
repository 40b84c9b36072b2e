/*
 * Adapts the production building to mines, whose jobs run side by side: it reports no queue time,
 * takes no inputs, and does nothing to other slots when one ends. For a verified job it dispatches
 * the ship signal with the slot first, then the finished signal.
 */
#pragma once

#include "model/production/ProductionBuilding.h"
#include "model/production/ProductionSignals.h"

namespace tarvello {

class MineObject final : public OfKind<MapObjectintTypes::Mine, ProductionBuilding, IMineObject> {
private:
    float QueueProductionTime() const override { return 0; }
    void RemoveResources(const ProducingItemData&) override {}
    void OnSlotTimerEnded() override {}

    void FinishVerifyProduceGood(const ProduceSlotPtr& slot) override {
        jSignalMineShipSlot->Dispatch(MapID, slot);
        jSignalOnMineProduceSlotFinished->Dispatch(MapID);
    }

    Inject<SignalMineShipSlot> jSignalMineShipSlot{this};
    Inject<SignalOnMineProduceSlotFinished> jSignalOnMineProduceSlotFinished{this};
};

}  // namespace tarvello
