#include "model/production/ProduceSlot.h"

#include "core/time/ITimerManager.h"
#include "platform/json/Fields.h"

namespace tarvello {

void ProduceSlot::Describe(Fields& fields) {
    fields("id", Id)("slot_id", SlotId)("time_left", CurrentProducingTime)("producing_item", ItemDataIsProducing);
}

float ProduceSlot::TimeLeft() const {
    if (!_timer) return CurrentProducingTime;
    return std::max(0.0f, TimeToProduce - static_cast<float>(jTimerManager->CurrentUTC() - _timerStartUtc));
}

void ProduceSlot::StartProduceGood(RecipePtr recipe, float seconds) {
    ItemDataIsProducing = std::move(recipe);
    StartTimer(seconds);
}

bool ProduceSlot::ResumeProduceGood() {
    TimeToProduce = CurrentProducingTime;
    if (IsEmpty() || CurrentProducingTime <= 0) return false;
    StartTimer(CurrentProducingTime);
    return true;
}

void ProduceSlot::RefreshTimerTimeout() {
    if (_timer) StartTimer(CurrentProducingTime);
}

void ProduceSlot::SkipTimer() {
    if (_timer) OnTimerEnd();
}

void ProduceSlot::StartTimer(float seconds) {
    CancelAndReset(_timer);
    TimeToProduce = seconds;
    _timerStartUtc = jTimerManager->CurrentUTC();
    _timer = jTimerManager->StartServerTimer(seconds, {this, &ProduceSlot::OnTimerEnd}, {this, &ProduceSlot::OnTick});
}

void ProduceSlot::OnTick(float elapsed) {
    CurrentProducingTime = TimeToProduce - elapsed;
    OnTimerTick.Dispatch();
}

void ProduceSlot::OnTimerEnd() {
    const ProduceSlotPtr self = shared_from_this();
    CancelAndReset(_timer);
    CurrentProducingTime = 0;
    OnFinishProduceGood.Dispatch(self, ItemDataIsProducing);
    OnPayedOperationNotActual.Dispatch();
    OnPayedOperationNotActual.RemoveOnceListeners();
}

}  // namespace tarvello
