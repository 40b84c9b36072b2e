#include "core/time/TimerManager.h"

#include "core/game/ApplicationSignals.h"
#include "core/logging/Logging.h"
#include "core/time/DateTimeUtils.h"
#include "core/time/TimeTimer.h"
#include "net/IServerCommunicator.h"
#include "net/NetworkSettings.h"
#include "platform/reactive/Time.h"
#include "platform/reactive/Timers.h"
#include "platform/values/Numbers.h"

namespace tarvello {

namespace {

constexpr int TimerDelay = 1;

// Far beyond any date, and far enough from the ends of the range that no sum or difference of times overflows.
constexpr int64_t TimeLimit = int64_t{1} << 53;

/// In seconds. A server whose time is further behind has been put back.
constexpr int LongestLead = 60;

}  // namespace

void TimerManager::PostConstruct() {
    jSignalOnApplicationPause->AddListener(_untilDisposed, this, &TimerManager::OnApplicationPause);
    SetServerTime(DateTimeUtils::GetUnixTimestamp(DateTimeUtils::UtcNow()));
}

void TimerManager::Init(int64_t utc) {
    SetServerTime(utc);
    _isInitialized = true;
}

void TimerManager::SetServerTime(int64_t utc) {
    _currentUTC = Clamp(utc, -TimeLimit, TimeLimit);
    if (!_tick.IsActive()) _tick = EveryReal(TimerDelay, {_untilDisposed, this, &TimerManager::Tick});
}

// A missed tick is not caught up: the next answer from the server puts the clock right.
void TimerManager::Tick() {
    _currentUTC += TimerDelay;
    jServerTimeTickSignal->Dispatch(_currentUTC);
}

void TimerManager::StartSyncServerTimeTimer() {
    const int interval = jNetworkSettings->ServerTimeSyncInterval;
    if (interval > 0)
        StartRealTimer(ITimer::Forever, {}, {this, &TimerManager::Synchronize}, static_cast<float>(interval));
}

void TimerManager::Synchronize() {
    if (std::exchange(_isSynchronizingTimeWithServer, true)) return;

    const auto answered = [this, asked = _pauses](int64_t utc) {
        _isSynchronizingTimeWithServer = false;
        if (asked != _pauses) return Synchronize();  // A whole pause may have passed since.

        // Every wait has moved back along, and only a reload tells the city.
        if (utc < _currentUTC - LongestLead) jSignalReloadApplication->Dispatch();

        // The two clocks begin their seconds at different moments, so one more or less is no reason to stumble.
        if (utc < _currentUTC - 1 || utc > _currentUTC + 1) SetServerTime(utc);
    };
    const auto unreadable = [this] { _isSynchronizingTimeWithServer = false; };
    jServerCommunicator->GetServerTime({_untilDisposed, answered}, {_untilDisposed, unreadable});
}

void TimerManager::OnApplicationPause(bool paused) {
    if (!_isInitialized) return;
    if (paused) {
        ++_pauses;
        _pauseStartTime = Time::UnixAtFrame();
        return;
    }

    const double away = Time::Unix() - std::exchange(_pauseStartTime, std::nullopt).value_or(Time::Unix());
    SetServerTime(SaturatingCast<int64_t>(static_cast<double>(_currentUTC) + away));
    Synchronize();
}

TimerRef TimerManager::StartRealTimer(float durationTime, Callback<> onFinishedAction, Callback<float> onTickAction,
                                      float tickDuration) {
    const auto timer = NewTimer();
    timer->StartRealTimer(durationTime, std::move(onFinishedAction), std::move(onTickAction), tickDuration);
    return timer;
}

TimerRef TimerManager::StartServerTimer(float durationTime, Callback<> onFinishedAction, Callback<float> onTickAction) {
    const auto timer = NewTimer();
    timer->StartServerTimer(*jServerTimeTickSignal, _currentUTC, durationTime, std::move(onFinishedAction),
                            std::move(onTickAction));
    return timer;
}

TimerRef TimerManager::StartServerTimer(int64_t endTimerUtc, Callback<> onFinished, Callback<float> onTickCallback) {
    const int64_t duration = Clamp(endTimerUtc, -TimeLimit, TimeLimit) - _currentUTC;
    if (duration < 0) Logging::LogError(LoggingChannel::Core, "EndTimer UTC less than CurrentUtc.");
    return StartServerTimer(static_cast<float>(duration), std::move(onFinished), std::move(onTickCallback));
}

std::shared_ptr<TimeTimer> TimerManager::NewTimer() {
    if (_timers.size() == _timers.capacity())
        std::erase_if(_timers, [](const auto& timer) { return !timer->IsRunning(); });
    return _timers.emplace_back(std::make_shared<TimeTimer>());
}

void TimerManager::Dispose() {
    for (const auto& timer : std::exchange(_timers, {})) timer->Release();
    _untilDisposed.Reset();
}

}  // namespace tarvello
