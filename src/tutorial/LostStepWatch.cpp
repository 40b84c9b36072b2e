/*
 * Looks at the running step once per real second and decides whether to leave it, restart it or
 * let the player go. Touches are noted by a signal between two looks, and CountTouches turns them
 * into the two counters on which the decision rests. One counter belongs to this start, while the
 * other survives restarts of the same step.
 */
#include "tutorial/LostStepWatch.h"

#include "client/input/InputSignals.h"
#include "platform/input/Input.h"
#include "platform/object/ClassName.h"
#include "platform/reactive/Timers.h"
#include "tutorial/TutorialAction.h"
#include "tutorial/TutorialViewBase.h"

namespace tarvello {

bool LostStepWatch::Start(const TutorialViewBase& step, Patience patience, Callback<> startAnew, Callback<> letGo) {
    Stop();
    _wasTouched = _wasLost = false;
    _seen.clear();
    _secondsWithoutNews = 0;
    // Each start gets a new object, so a repeat is recognised by its class name.
    const bool isAnew = std::exchange(_stepName, ClassNameOf(step)) == ClassNameOf(step);
    if (!isAnew) _furthest = _secondsInVain = 0;

    jSignalOnBeginTouch->AddListener(_watching, [this] { _wasTouched = true; });
    const auto look = [this, &step, patience, startAnew, letGo] {
        if (jInput->MouseIsHeld()) return;  // Perhaps he is just doing it right.
        CountTouches(step);
        const bool isLost = step.HasLostItsTarget();
        // True at the second look in a row that finds the target lost, so a brief change between
        // two panels does no harm.
        const bool isLostForGood = std::exchange(_wasLost, isLost) && isLost;
        if (!isLostForGood && _secondsWithoutNews <= patience.WithoutNews) return;
        // The callback is copied before the call, because it may stop the watch to which this
        // lambda belongs.
        Callback<>{_secondsInVain > patience.InVain ? letGo : startAnew}();
    };
    EveryReal(1, {_watching, look});
    return isAnew;
}

// A wait shows nothing, and some scripts wait again and again until they can go on.
void LostStepWatch::CountTouches(const TutorialViewBase& step) {
    const int touched = std::exchange(_wasTouched, false);
    _secondsWithoutNews += touched;
    _secondsInVain += touched;

    const TutorialAction* action = step.CurrentAction();
    const bool showsAnything = action && (action->ObjectToHighlight || action->IsDialogEnabled);
    // The pair is remembered, so the same action counts as new again when it points at another
    // target.
    const bool isNew = showsAnything && _seen.emplace(action, action->ObjectToHighlight.Get()).second;
    if (isNew || step.IsPaused()) _secondsWithoutNews = 0;
    if (isNew && step.ActionsBegun() > _furthest) {
        _furthest = step.ActionsBegun();
        _secondsInVain = 0;
    }
}

}  // namespace tarvello
