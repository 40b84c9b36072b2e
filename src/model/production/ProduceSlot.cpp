/*
 * Counts one job down with two linked parts: a countdown that can be read at any moment, and a
 * timer that reports ticks and the end. Setting the time changes only the countdown, so a running
 * timer has to be refreshed afterwards.
 */
#include "model/production/ProduceSlot.h"

#include "core/time/ITimerManager.h"
#include "platform/json/Fields.h"

namespace tarvello {

void ProduceSlot::Describe(Fields& fields) {
    fields("id", Id)("slot_id", SlotId)("producing_item", ItemDataIsProducing);
    // Reading time_left sets the countdown but starts no timer; ResumeProduceGood has to follow
    // for the job to end by itself.
    fields.Property<float>(
        "time_left", [this] { return CurrentProducingTime(); }, [this](float left) { SetCurrentProducingTime(left); });
}

float ProduceSlot::CurrentProducingTime() const {
    return _job.Left(jTimerManager->CurrentUTC());
}

void ProduceSlot::SetCurrentProducingTime(float seconds) {
    _job.Start(seconds, jTimerManager->CurrentUTC());
}

void ProduceSlot::StartProduceGood(RecipePtr recipe, float seconds) {
    ItemDataIsProducing = std::move(recipe);
    SetCurrentProducingTime(seconds);
    StartTimer();
}

bool ProduceSlot::ResumeProduceGood() {
    if (IsEmpty() || CurrentProducingTime() <= 0) return false;
    StartTimer();
    return true;
}

void ProduceSlot::RefreshTimerTimeout() {
    if (_timer) StartTimer();
}

void ProduceSlot::SkipTimer() {
    if (_timer) OnTimerEnd();
}

void ProduceSlot::StartTimer() {
    // The earlier timer goes first, or it could end the same job a second time.
    CancelAndReset(_timer);
    _timer = jTimerManager->StartServerTimer(CurrentProducingTime(), {this, &ProduceSlot::OnTimerEnd},
                                             {this, [this] { OnTimerTick.Dispatch(); }});
}

void ProduceSlot::OnTimerEnd() {
    // Holds the slot alive until the last line, even if a listener drops its other owners.
    const ProduceSlotPtr self = shared_from_this();
    CancelAndReset(_timer);
    // Listeners then see 0 seconds left, but the recipe stays, so the slot is not empty yet.
    ClearSlot();
    OnFinishProduceGood.Dispatch(self, ItemDataIsProducing);
    OnPayedOperationNotActual.Dispatch();
    OnPayedOperationNotActual.RemoveOnceListeners();
}

}  // namespace tarvello
