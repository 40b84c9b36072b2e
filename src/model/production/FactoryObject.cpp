/*
 * Runs a factory's slots as one queue in which a job's time left includes its wait for the jobs
 * ahead. When a job's timer ends, the job with the least time left is taken as next and given the
 * duration that holds now.
 */
#include "model/production/FactoryObject.h"

#include "core/logging/IDebug.h"
#include "model/player/IPlayerResources.h"
#include "model/production/ProductionSignals.h"
#include "platform/values/Find.h"

namespace tarvello {

// The longest time left, not the sum: with 30 and 70 seconds left the result is 70, because the 70
// already contains the 30. An idle factory gives 0.
float FactoryObject::QueueProductionTime() const {
    float longest = 0;
    for (const ProduceSlotPtr& slot : CurrentProduceSlots) {
        if (!slot->IsEmpty()) longest = std::max(longest, slot->CurrentProducingTime());
    }
    return longest;
}

void FactoryObject::RemoveResources(const ProducingItemData& recipe) {
    Resources().RemoveProducts(recipe.IncomingProducts);
}

IProduceSlot* FactoryObject::NextJob() const {
    IProduceSlot* next = nullptr;
    for (const ProduceSlotPtr& slot : CurrentProduceSlots) {
        // A finished job can still fill its slot with 0 seconds left, and must not be picked as
        // the next one.
        if (slot->IsEmpty() || slot->CurrentProducingTime() <= 0) continue;
        if (!next || slot->CurrentProducingTime() < next->CurrentProducingTime()) next = slot.get();
    }
    return next;
}

void FactoryObject::OnSlotTimerEnded() {
    IProduceSlot* next = NextJob();
    if (!next) return;
    ProducingItemData& job = *next->ItemDataIsProducing;
    // The job's own ProducingTime may have been overwritten by an earlier pass through here, so
    // the duration is worked out from the building's recipe.
    const auto recipe =
        FindPointerBy(AvailableProducingGoods(), &ProducingItemData::OutcomingProducts, job.OutcomingProducts);
    if (!recipe) return;

    // The smaller of the two times is kept below: a duration of 60 against 75 left gives 60, and
    // against 40 left it stays 40.
    const float duration = DurationOf(*recipe);
    const float left = next->CurrentProducingTime();
    jDebug->Log(fmt::format("producingTimeNew: {} producingTimeOld: {}", duration, left));
    job.ProducingTime = duration;

    // It is under way already when the job that ended was one behind it, or when the clock has jumped.
    next->SetCurrentProducingTime(std::min(duration, left));
    // Setting the time moves only the countdown; without this restart the timer would still fire
    // at the old moment.
    next->RefreshTimerTimeout();
}

void FactoryObject::FinishVerifyProduceGood(const ProduceSlotPtr&) {
    jSignalFactoryProduceSlotFinished->Dispatch(MapID);
}

}  // namespace tarvello
