#pragma once

#include "core/time/ITimer.h"

namespace tarvello {

/// The game clock, which follows the server's, and the timers. Every rule that depends on time reads this clock and
/// never the device's.
///
/// A timer runs whether or not its handle is kept, and stops when the owners of its callbacks are gone. It ends at a
/// tick, never at once. A tick callback gets the seconds that have passed, and is not called for the last tick.
class ITimerManager {
public:
    virtual ~ITimerManager() = default;

    /// Unix seconds.
    virtual int64_t CurrentUTC() const = 0;

    /// Sets the clock to the time that the login answered.
    virtual void Init(int64_t utc) = 0;
    virtual void StartSyncServerTimeTimer() = 0;

    /// Counts local time, whatever happens to the game clock.
    virtual TimerRef StartRealTimer(float durationTime, Callback<> onFinishedAction = {},
                                    Callback<float> onTickAction = {}, float tickDuration = 1) = 0;

    /// Counts the game clock's ticks, and so follows each of its corrections.
    virtual TimerRef StartServerTimer(float durationTime, Callback<> onFinishedAction,
                                      Callback<float> onTickAction = {}) = 0;
    virtual TimerRef StartServerTimer(int64_t endTimerUtc, Callback<> onFinished,
                                      Callback<float> onTickCallback = {}) = 0;

    /// Stops the clock and every timer, without a callback.
    virtual void Dispose() = 0;
};

}  // namespace tarvello
