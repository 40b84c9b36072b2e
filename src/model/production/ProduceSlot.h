/*
 * Declares the slot that pairs a countdown, the source of the time left, with a timer for ticks
 * and the end. Refreshing or skipping has an effect only while the timer reference is set.
 */
#pragma once

#include "core/time/Countdown.h"
#include "core/time/ITimer.h"
#include "model/production/IProduceSlot.h"

namespace tarvello {

class ITimerManager;

class ProduceSlot final : public IProduceSlot {
public:
    void Describe(Fields& fields) override;
    float CurrentProducingTime() const override;
    void SetCurrentProducingTime(float seconds) override;
    void StartProduceGood(RecipePtr recipe, float seconds) override;
    bool ResumeProduceGood() override;
    void RefreshTimerTimeout() override;
    void SkipTimer() override;

private:
    void StartTimer();
    void OnTimerEnd();

    Inject<ITimerManager> jTimerManager{this};

    Countdown _job;
    TimerRef _timer;
};

}  // namespace tarvello
