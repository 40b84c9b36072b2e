/*
 * Keeps the game clock in whole Unix seconds and hands out timers that follow it or real time. A
 * tick each second advances the clock and dispatches the new time, which is what server timers
 * listen to. Init, an answer from the server and the return from a pause can each set the clock
 * anew.
 */
#pragma once

#include <optional>
#include <vector>

#include "core/time/ITimerManager.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IServerCommunicator;
class TimeTimer;
struct NetworkSettings;
struct SignalOnApplicationPause;
struct SignalReloadApplication;

class TimerManager final : public ITimerManager, public Injectable {
public:
    int64_t CurrentUTC() const override { return _currentUTC; }
    void Init(int64_t utc) override;
    void SetServerTime(int64_t utc);
    void StartSyncServerTimeTimer() override;

    TimerRef StartRealTimer(float durationTime, Callback<> onFinishedAction = {}, Callback<float> onTickAction = {},
                            float tickDuration = 1) override;
    TimerRef StartServerTimer(float durationTime, Callback<> onFinishedAction,
                              Callback<float> onTickAction = {}) override;
    TimerRef StartServerTimer(int64_t endTimerUtc, Callback<> onFinished, Callback<float> onTickCallback = {}) override;

    void Dispose() override;

private:
    void PostConstruct() override;
    void Teardown() override { Dispose(); }

    void Tick();
    void Synchronize();
    void OnApplicationPause(bool paused);
    std::shared_ptr<TimeTimer> NewTimer();

    Inject<ServerTimeTickSignal> jServerTimeTickSignal{this};
    Inject<SignalOnApplicationPause> jSignalOnApplicationPause{this};
    Inject<SignalReloadApplication> jSignalReloadApplication{this};
    Inject<NetworkSettings> jNetworkSettings{this};
    Inject<IServerCommunicator> jServerCommunicator{this};

    int64_t _currentUTC = 0;
    // Counts pauses. A time request remembers the count it started with, and an answer that finds
    // another count is discarded and asked for again.
    int _pauses = 0;
    // Empty outside a pause, so a resume with no recorded pause adds practically no time to the
    // clock.
    std::optional<double> _pauseStartTime;
    bool _isInitialized = false;
    bool _isSynchronizingTimeWithServer = false;
    Scope _untilDisposed;
    Subscription _tick;
    // Keeps timers alive when callers drop their handles. Ended ones are erased only when a new
    // timer finds the vector at its capacity.
    std::vector<std::shared_ptr<TimeTimer>> _timers;
};

}  // namespace tarvello
