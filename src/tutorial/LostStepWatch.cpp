#include "tutorial/LostStepWatch.h"

#include "client/input/InputSignals.h"
#include "platform/reactive/Time.h"
#include "platform/reactive/Timers.h"
#include "tutorial/TutorialAction.h"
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
    _touchesSince = 0;
    _lastNews = Time::Real();
    jSignalOnBeginTouch->AddListener(_watching, [this] { ++_touchesSince; });

    const auto look = [this, &step, onLost, onStuck] {
        const bool isLost = step.HasLostItsTarget();
        if (std::exchange(_wasLost, isLost) && isLost) return Callback<>{onLost}();
        if (IsStuck(step)) Callback<>{onStuck}();
    };
    EveryReal(1, {_watching, look});
}

// A wait shows nothing, and some scripts wait again and again until they can go on.
bool LostStepWatch::IsStuck(const TutorialViewBase& step) {
    const TutorialAction* action = step.CurrentAction();
    const bool showsAnything = action && (action->ObjectToHighlight || action->IsDialogEnabled);
    const bool isNew = showsAnything && _seen.emplace(action, action->ObjectToHighlight.Get()).second;
    if (isNew || step.IsPaused()) {
        _lastNews = Time::Real();
        _touchesSince = 0;
    }
    return _touchesSince > MostTouches && Time::Real() - _lastNews > LongestSeconds;
}

}  // namespace tarvello
