#pragma once

#include <limits>
#include <memory>
#include <string>

#include "platform/object/Signal.h"

namespace tarvello {

/// The game clock has advanced by a second, to this Unix time.
struct ServerTimeTickSignal : Signal<int64_t> {};

/// One run of a timer. Once it has ended, `TimeLeft` is 0 and cancelling does nothing.
class ITimer {
public:
    /// The duration of a timer that only ticks.
    static constexpr float Forever = std::numeric_limits<float>::max();

    virtual ~ITimer() = default;

    virtual Signal<>& OnFinishedAction() = 0;

    /// Comes at every end: after the finish callbacks, or alone when the timer was cancelled.
    virtual Signal<>& OnCancelTimerAction() = 0;

    virtual const std::string& Id() const = 0;
    virtual float TimeoutDuration() const = 0;
    virtual float TimeLeft() const = 0;

    /// Runs the finish callbacks, and goes on running.
    virtual void InvokeFinishEvent() = 0;

    virtual void StartRealTimer(float durationTime, Callback<> onFinishedAction, Callback<float> onTickAction,
                                float tickDuration) = 0;

    /// With `complete`, the finish callbacks run first.
    virtual void CancelTimer(bool complete = false) = 0;
};

using TimerRef = std::shared_ptr<ITimer>;

/// Lets go of the timer, if there is one, and cancels it without completing.
inline void CancelAndReset(TimerRef& timer) {
    if (const TimerRef dropped = std::exchange(timer, nullptr)) dropped->CancelTimer();
}

}  // namespace tarvello
