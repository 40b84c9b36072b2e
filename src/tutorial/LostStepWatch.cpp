#include "tutorial/LostStepWatch.h"

#include "client/input/InputSignals.h"
#include "platform/reactive/Time.h"
#include "platform/reactive/Timers.h"
#include "tutorial/TutorialViewBase.h"

namespace tarvello {

namespace {

constexpr int MostTouches = 15;
constexpr double LongestSeconds = 30;

}  // namespace

void LostStepWatch::Start(const TutorialViewBase& step, Callback<> onLost, Callback<> onStuck) {
    Stop();
    _wasLost = false;
    _seen.clear();
    jSignalOnBeginTouch->AddListener(_watching, [this] { ++_touchesSince; });

    const auto look = [this, &step, onLost, onStuck] {
        const bool isLost = step.HasLostItsTarget();
        if (std::exchange(_wasLost, isLost) && isLost) return Callback<>{onLost}();
        if (IsStuck(step)) Callback<>{onStuck}();
    };
    EveryReal(1, {_watching, look});
}

bool LostStepWatch::IsStuck(const TutorialViewBase& step) {
    const bool isNew = _seen.emplace(step.CurrentAction(), step.CurrentTarget()).second;
    if (isNew || step.IsPaused()) {
        _lastNews = Time::Real();
        _touchesSince = 0;
    }
    return _touchesSince > MostTouches && Time::Real() - _lastNews > LongestSeconds;
}

}  // namespace tarvello
