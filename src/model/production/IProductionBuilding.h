#pragma once

#include "model/buildings/IMapBuilding.h"
#include "model/production/IProduceSlot.h"

namespace tarvello {

class IBuildingWithElectricity : public virtual IMapBuilding {
public:
    virtual bool IsEnabledEnergy() const = 0;

    /// Notifies even when the state is the same.
    virtual void SetEnabledEnergy(bool isEnabled) = 0;
};

/// A factory or a mine: it makes products in numbered slots, of which it shows the unlocked ones and one for sale.
class IProductionBuilding : public virtual IBuildingWithElectricity {
public:
    using SlotSignal = Signal<ProduceSlotPtr, RecipePtr>;

    /// By the unlock level of what they make.
    virtual const RecipeList& AvailableProducingGoods() const = 0;

    virtual bool HasEmptySlot() const = 0;
    virtual bool IsProductionEmpty() const = 0;
    virtual bool HasProductsToCollect() const = 0;

    /// Some job is running.
    virtual bool IsProduced() const = 0;
    virtual int CalculateSlotUnlockPrice() const = 0;
    bool IsMaximumSlotsUnlocked() const { return AvailableSlotsCount == MaximalSlotsCount; }

    // The caller has checked the inputs, the room in the warehouse or the price. A callback follows the server's
    // answer.
    virtual void StartProduceGood(RecipePtr recipe, ProduceSlotPtr slot, Callback<Id_IMapObject> started = {}) = 0;
    virtual void ShipProduct(ProduceSlotPtr slot, Callback<ProduceSlotPtr> shipped = {}) = 0;
    virtual void SkipSlot(ProduceSlotPtr slot, Callback<ProduceSlotPtr> skipped = {}) = 0;
    virtual void UnlockSlot(ProduceSlotPtr slot) = 0;

    std::vector<ProduceSlotPtr> CurrentProduceSlots;
    int AvailableSlotsCount = 0;
    int MaximalSlotsCount = 0;

    // A job, in order: started; ended here; confirmed by the server; collected or skipped.
    SlotSignal StartedProduction;
    SlotSignal OnFinishProduction;
    SlotSignal OnConfirmFinishProduction;
    SlotSignal OnSlotShipped;
};

/// Works its slots as one queue.
class IFactoryObject : public virtual IProductionBuilding {};

/// Needs no inputs, and works its slots side by side.
class IMineObject : public virtual IProductionBuilding {};

}  // namespace tarvello
