/*
 * Makes each timer a coroutine that is started under its callback's owner. The one-shot kind ends
 * after its call; the others loop until they are stopped.
 */
#include "platform/reactive/Timers.h"

#include "platform/log/Log.h"
#include "platform/reactive/Routine.h"
#include "platform/reactive/Time.h"

namespace tarvello {
namespace {

template <class Delay>
Routine CallOnce(double seconds, Callback<> action) {
    co_await Delay(seconds);
    action();
}

template <class Delay>
Routine CallRepeatedly(double period, double (*now)(), Callback<> action) {
    for (double due = now() + period;;) {
        co_await Delay(due - now());
        // With a period of 1 s from time 0, a first call at 1.3 leaves the next due at 2. Had it
        // come at 2.5, that moment would have passed, and the next would be due at 3.5.
        due += period;
        if (due <= now()) due = now() + period;
        Log::Guarded(action);
    }
}

Routine CallEveryFrame(Callback<> action) {
    for (;;) {
        co_await NextFrame();
        // Left unguarded, an exception from the action would end the timer.
        Log::Guarded(action);
    }
}

}  // namespace

Subscription After(double seconds, Callback<> action) {
    return StartRoutine(action.GetOwner(), CallOnce<Seconds>(seconds, action));
}

Subscription AfterReal(double seconds, Callback<> action) {
    return StartRoutine(action.GetOwner(), CallOnce<RealSeconds>(seconds, action));
}

Subscription Every(double seconds, Callback<> action) {
    return StartRoutine(action.GetOwner(), CallRepeatedly<Seconds>(seconds, Time::Now, action));
}

Subscription EveryReal(double seconds, Callback<> action) {
    return StartRoutine(action.GetOwner(), CallRepeatedly<RealSeconds>(seconds, Time::Real, action));
}

Subscription EveryFrame(Callback<> action) {
    return StartRoutine(action.GetOwner(), CallEveryFrame(action));
}

}  // namespace tarvello
