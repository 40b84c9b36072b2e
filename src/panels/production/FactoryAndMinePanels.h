#pragma once

#include "panels/production/ProductionPanelMediator.h"

namespace tarvello {

/// The slots are one queue, so a product goes to its end wherever it is dropped.
class FactoryPanelMediator final : public ProductionPanelMediator<IFactoryObject, FactoryPanelView> {
    bool HasPlayerAllIncomingResources(const ProducingItemData& recipe) const override;
    void SetProductionSlots() override;
    void OnProduceSlotDragEnter(ProduceSlotView&) override { ShowSlotPreview(); }
    void OnProduceSlotObjectDropped(ProduceSlotView&) override { ProduceInFirstFreeSlot(); }
};

/// The slots work side by side, and each starts as soon as a product is dragged over it.
class MinePanelMediator final : public ProductionPanelMediator<IMineObject, MinePanelView> {
    bool HasPlayerAllIncomingResources(const ProducingItemData&) const override { return true; }
    void SetProductionSlots() override;
    void OnProduceSlotDragEnter(ProduceSlotView& view) override { TryProduceGood(view.ProduceSlot()); }
    void OnProduceSlotObjectDropped(ProduceSlotView& view) override { TryProduceGood(view.ProduceSlot()); }
};

}  // namespace tarvello
