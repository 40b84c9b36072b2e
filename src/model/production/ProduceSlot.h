#pragma once

#include "core/time/ITimer.h"
#include "model/production/IProduceSlot.h"

namespace tarvello {

class ITimerManager;

class ProduceSlot final : public IProduceSlot {
public:
    void Describe(Fields& fields) override;
    float TimeLeft() const override;
    void StartProduceGood(RecipePtr recipe, float seconds) override;
    bool ResumeProduceGood() override;
    void MakeFirstFakeTick() override { OnTick(0); }
    void RefreshTimerTimeout() override;
    void SkipTimer() override;

private:
    void StartTimer(float seconds);
    void OnTick(float elapsed);
    void OnTimerEnd();

    Inject<ITimerManager> jTimerManager{this};

    TimerRef _timer;
    int64_t _timerStartUtc = 0;
};

}  // namespace tarvello
