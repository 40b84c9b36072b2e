/*
 * Drives a timer from one of two sources, a repeating real-time callback or the game clock's tick
 * signal. Both hand Advance the total time passed, and it completes the timer, cancels it when its
 * callbacks are gone, or calls the tick callback. CancelTimer dispatches the signals and then
 * calls Release, which clears the timer without calling anyone.
 */
#include "core/time/TimeTimer.h"

#include "platform/log/Log.h"
#include "platform/reactive/Timers.h"
#include "platform/values/Hashes.h"

namespace tarvello {

const std::string& TimeTimer::Id() const {
    if (_id.empty()) _id = NewGuid();
    return _id;
}

void TimeTimer::StartRealTimer(float durationTime, Callback<> onFinishedAction, Callback<float> onTickAction,
                               float tickDuration) {
    Prepare(durationTime, std::move(onFinishedAction), std::move(onTickAction));
    _ticking = EveryReal(tickDuration, {_run, [this, tickDuration, ticks = int64_t{0}]() mutable {
                                            // Multiplies a count of ticks instead of adding up
                                            // floats, so that rounding errors do not pile up over
                                            // a long run.
                                            Advance(tickDuration * static_cast<float>(++ticks));
                                        }});
}

void TimeTimer::StartServerTimer(ServerTimeTickSignal& tick, int64_t startUtc, float durationTime,
                                 Callback<> onFinishedAction, Callback<float> onTickAction) {
    Prepare(durationTime, std::move(onFinishedAction), std::move(onTickAction));
    // Guarded, so that one failing holder does not cost every later timer its tick.
    _ticking = tick.AddListener(
        _run, [this, startUtc](int64_t now) { Log::Guarded([&] { Advance(static_cast<float>(now - startUtc)); }); });
}

void TimeTimer::Prepare(float durationTime, Callback<> onFinishedAction, Callback<float> onTickAction) {
    _ticking.Cancel();
    _timeoutDuration = durationTime;
    _timePassed = 0;
    _hadCallbacks = onFinishedAction.WasGiven() || onTickAction.WasGiven();
    _finished.AddListener(std::move(onFinishedAction));
    _onTick = std::move(onTickAction);
}

void TimeTimer::Advance(float timePassed) {
    const auto self = shared_from_this();  // A callback may drop the last handle.
    _timePassed = timePassed;
    // Tested before the orphan check, so a timer that is due ends as completed and not as
    // cancelled.
    if (_timeoutDuration <= timePassed) return CancelTimer(true);
    if (IsOrphaned()) return CancelTimer();
    _onTick(timePassed);
}

bool TimeTimer::IsOrphaned() const {
    // A timer started without callbacks is never an orphan, since its holder may listen to the
    // signals or read TimeLeft instead.
    return _hadCallbacks && !_onTick && _finished.ListenerCount() == 0;
}

void TimeTimer::CancelTimer(bool complete) {
    if (!IsRunning()) return;

    const auto self = shared_from_this();
    // Stops before the dispatches, so a callback that cancels the timer again finds it not running
    // and returns at once.
    _ticking.Cancel();
    if (complete) _finished.Dispatch();
    _cancelled.Dispatch();
    Release();
}

// The tick callback stays, since this may be running inside it.
void TimeTimer::Release() {
    _ticking.Cancel();
    // Both are cleared together so that TimeLeft is exactly 0 afterwards, even if the last tick
    // went past the duration.
    _timeoutDuration = _timePassed = 0;
    _finished.RemoveAllListeners();
    _cancelled.RemoveAllListeners();
}

}  // namespace tarvello
