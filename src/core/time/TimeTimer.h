#pragma once

#include "core/time/ITimer.h"

namespace tarvello {

/// A timer on the game clock or in real time. Each run is an object of its own, so a handle that is kept too long can
/// never reach somebody else's.
class TimeTimer final : public ITimer, public std::enable_shared_from_this<TimeTimer> {
public:
    Signal<>& OnFinishedAction() override { return _finished; }
    Signal<>& OnCancelTimerAction() override { return _cancelled; }

    const std::string& Id() const override;
    float TimeoutDuration() const override { return _timeoutDuration; }
    float TimeLeft() const override { return _timeoutDuration - _timePassed; }
    bool IsRunning() const { return _ticking.IsActive(); }

    void InvokeFinishEvent() override { _finished.Dispatch(); }
    void StartRealTimer(float durationTime, Callback<> onFinishedAction, Callback<float> onTickAction,
                        float tickDuration) override;
    void StartServerTimer(ServerTimeTickSignal& tick, int64_t startUtc, float durationTime, Callback<> onFinishedAction,
                          Callback<float> onTickAction);
    void CancelTimer(bool complete = false) override;

    /// Stops without a callback.
    void Release();

private:
    void Prepare(float durationTime, Callback<> onFinishedAction, Callback<float> onTickAction);
    void Advance(float timePassed);
    bool IsOrphaned() const;

    mutable std::string _id;
    float _timeoutDuration = 0;
    float _timePassed = 0;
    bool _hadCallbacks = false;
    Signal<> _finished;
    Signal<> _cancelled;
    Callback<float> _onTick;
    Scope _run;
    Subscription _ticking;
};

}  // namespace tarvello
