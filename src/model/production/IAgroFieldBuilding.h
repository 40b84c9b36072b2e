#pragma once

#include "model/buildings/IMapBuilding.h"
#include "model/production/ProducingItemData.h"

namespace tarvello {

NAMED_ENUM(AgriculturalFieldState, Empty, FirstGrowthPhase, SecondGrowthPhase, Completed);

/// A field, which grows one crop at a time. A crop's seed is the crop itself.
class IAgroFieldBuilding : public virtual IMapBuilding {
public:
    using FieldSignal = Signal<std::shared_ptr<IAgroFieldBuilding>>;

    /// Null when it is empty.
    virtual const RecipePtr& CurrentGrowingPlant() const = 0;
    virtual AgriculturalFieldState CurrentState() const = 0;
    virtual float GrowingTimeLeft() const = 0;
    virtual const RecipeList& AvailableAgroProducts() const = 0;

    /// The server has yet to answer a harvest.
    virtual bool IsHarvesting() const = 0;

    virtual void StartGrowing(RecipePtr recipe) = 0;
    virtual void SkipGrowingTimer(int hardCost) = 0;

    /// The caller has checked the room in the warehouse.
    virtual void Harvest() = 0;
    void StartHarvesting() { Harvest(); }

    FieldSignal OnGrowingStart;
    FieldSignal OnGrowingStartVerified;
    Signal<RecipePtr> OnFinishGrowing;
    Signal<RecipePtr> OnFinishGrowingVerified;
    Signal<> OnHarvestStarted;
    Signal<bool> OnHarvestEnded;
    Signal<bool> OnHarvestEndedVerified;
};

}  // namespace tarvello
