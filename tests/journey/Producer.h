#pragma once

#include "journey/Estate.h"
#include "model/production/ProducingItemData.h"

namespace tarvello {

/// Runs the mines, factories and fields, by the calls that the panels make. Each chore tells whether it did anything.
class Producer : private Estate {
public:
    using Estate::Estate;

    /// As far as the warehouse has room, and no further than a new level.
    bool Collect();
    bool OpenSlots();

    /// Starts on the savings and those extras, and then on what the quests, the ships and the buildings ask for.
    bool StartJobs(const ProductCounts& extras);

    /// Until the last job is done; 0 without any.
    float SecondsOfWorkLeft() const;

private:
    void TakeStock();
    void PlanForQuests();
    void PlanForOrders();

    /// Sets that much aside, and plans the runs for what is lacking.
    void Reserve(Id_Product product, int count);
    void PlanRuns(Id_Product product, int count);
    bool CanMake(Id_Product product) const;

    /// The most urgent of the planned runs that is among these and can start now.
    RecipePtr TakeRun(const RecipeList& offered);

    std::map<Id_Product, RecipePtr> _recipes;
    ProductCounts _coming;
    ProductCounts _unreserved;
    RecipeList _runs;
    int _roomToReserve = 0;
    int _roomToFill = 0;
};

}  // namespace tarvello
