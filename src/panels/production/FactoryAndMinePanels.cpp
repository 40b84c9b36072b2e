/*
 * Orders a production panel's unlocked slots and hands them to ShowSlot. A factory sorts them as
 * one queue with a single running timer, while a mine keeps the building's order and lets each
 * slot run its own.
 */
#include "panels/production/FactoryAndMinePanels.h"

#include <algorithm>
#include <tuple>

namespace tarvello {

bool FactoryPanelMediator::HasPlayerAllIncomingResources(const ProducingItemData& recipe) const {
    return recipe.GetNotEnoughProductsList(*jPlayerResources).empty();
}

void FactoryPanelMediator::SetProductionSlots() {
    std::vector<ProduceSlotPtr> queue = UnlockedSlots();
    std::ranges::stable_sort(queue, {}, [](const ProduceSlotPtr& slot) {
        // False sorts before true, so jobs left with 0 (finished), 90, 30 and an empty slot show
        // as finished, 30, 90, empty.
        return std::tuple{slot->IsEmpty(), !slot->IsFinishedProduce(), slot->CurrentProducingTime()};
    });
    for (size_t place = 0; place < queue.size(); ++place) {
        const IProduceSlot& slot = *queue[place];
        // The running job is the one at the front or right behind a finished one: with finished,
        // 30, 90, only the 30 counts down.
        const bool isNext = place == 0 || queue[place - 1]->IsFinishedProduce();
        ShowSlot(place, queue[place], slot.IsFinishedProduce() || (isNext && slot.CurrentProducingTime() > 0));
    }
}

void MinePanelMediator::SetProductionSlots() {
    for (size_t place = 0; const ProduceSlotPtr& slot : UnlockedSlots()) ShowSlot(place++, slot, true);
}

}  // namespace tarvello
