/*
 * Turns the wheel with two routines that share `_angle` and the handle `_turning`. `Spin` brings
 * it up to speed and goes on until `StopSpinning` replaces it with `Stop`, which leads it to the
 * angle of the prize. Both move the board through `TurnTo`, which also reports passing places, and
 * both set the speed of the arrow and the lights. `Rest` cancels whichever is running.
 */
#include "features/casino/CasinoWheel.h"

#include "platform/animation/Animator.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/json/Fields.h"
#include "platform/reactive/Time.h"
#include "platform/scene/Node.h"
#include "platform/values/Numbers.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(CasinoWheel);

constexpr float FullTurn = 360;
constexpr std::string_view IsWaitingAnimationTrigger = "IsWaiting";
constexpr std::string_view IsSpinningAnimationTrigger = "IsSpinning";

// A curve without keys yields to the fallback: 1 in `Spin`, which means full speed at once, and
// the share of time in `Stop`, which means an even turn.
float EvaluateOr(const Curve& curve, float time, float fallback) {
    return curve.Keys().empty() ? fallback : curve.Evaluate(time);
}

}  // namespace

void CasinoWheel::Describe(Fields& fields) {
    fields("Items", _items)("SpinBoard", _spinBoard)("SpinSpeed", _spinSpeed)("SpinningTime", _spinningTime);
    fields("SpinStartingTime", _spinStartingTime)("SpinStartingCurve", _spinStartingCurve);
    fields("SpinStoppingTime", _spinStoppingTime)("SpinStoppingCurve", _spinStoppingCurve);
    fields("ArrowAnimator", _arrowAnimator)("LightsAnimator", _lightsAnimator)("AnimationSpeedFactor",
                                                                               _animationSpeedFactor);
    fields("MinAnimationSpeed", _minAnimationSpeed)("MaxAnimationSpeed", _maxAnimationSpeed);
}

Image* CasinoWheel::ItemOf(CasinoAwardType type) const {
    // The unsigned cast turns a negative type into a huge index, so that it gives null as well.
    const auto index = static_cast<size_t>(type);
    return index < _items.size() ? _items[index].Get() : nullptr;
}

void CasinoWheel::StartSpinning(Callback<> onReadyToStop) {
    _turning.Cancel();
    SetAnimationTrigger(IsSpinningAnimationTrigger);
    _turning = StartRoutine(Spin(std::move(onReadyToStop)));
}

void CasinoWheel::StopSpinning(CasinoAwardType type, Callback<> onStopped) {
    const Image* item = ItemOf(type);
    // The angle is that of the spoke, the picture's parent, brought into one turn: -90 becomes
    // 270. Without a picture the wheel stops at 0.
    const float placeAngle = item ? Repeat(item->GetNode().Parent()->LocalEuler().z, FullTurn) : 0;
    _turning.Cancel();
    _turning = StartRoutine(Stop(placeAngle, std::move(onStopped)));
}

void CasinoWheel::Rest() {
    _turning.Cancel();
    SetAnimationTrigger(IsWaitingAnimationTrigger);
    SetAnimationSpeed(1);
}

Routine CasinoWheel::Spin(Callback<> onReadyToStop) {
    for (float elapsed = 0;; elapsed += Time::Delta()) {
        // Due after the starting and spinning times, 1 + 1 seconds by default. The exchange
        // empties the callback, so the prize is asked for once although the loop goes on.
        if (elapsed >= _spinStartingTime + _spinningTime) std::exchange(onReadyToStop, nullptr)();
        co_await NextFrame();
        // In degrees a second: a curve value of 0.5 at the default 720 gives 360, which the
        // animators get as one turn a second.
        const float speed = EvaluateOr(_spinStartingCurve, elapsed / _spinStartingTime, 1) * _spinSpeed;
        TurnTo(_angle + speed * Time::Delta());
        SetAnimationSpeed(speed / FullTurn);
    }
}

Routine CasinoWheel::Stop(float placeAngle, Callback<> onStopped) {
    // At half speed, the stopping time gives the extra turns, rounded up: by default 1 x 360 / 360
    // = 1. With one or more, the destination lies ahead of the start and the wheel does not turn
    // back.
    const float extraTurns = std::ceil(_spinStoppingTime * (_spinSpeed * 0.5f / FullTurn));
    const float startAngle = _angle;
    // Cancels the spoke's own angle. For a spoke at 90 and one extra turn it is 630, which is 270
    // on the board, and 270 + 90 makes a full turn. From a start at 180, the duration is 1 + 450 /
    // 720 = 1.625 seconds.
    const float destinationAngle = FullTurn - placeAngle + FullTurn * extraTurns;
    const float duration = _spinStoppingTime + (destinationAngle - startAngle) / _spinSpeed;

    for (float elapsed = 0; elapsed < duration;) {
        co_await NextFrame();
        elapsed += Time::Delta();
        const float share = elapsed / duration;
        TurnTo(Lerp(startAngle, destinationAngle, EvaluateOr(_spinStoppingCurve, share, share)));
        // Falls evenly with time, whatever the curve does to the angle.
        SetAnimationSpeed((1 - share) * _spinSpeed / FullTurn);
    }
    // Comes before the callback, which must find the wheel no longer turning to refresh or close
    // the panel.
    Rest();
    onStopped();
}

void CasinoWheel::TurnTo(float angle) {
    const auto placeAt = [this](float degrees) {
        // Rounds to the nearest place. With 10 items, 17 degrees is still place 0 and 19 is place
        // 1, while 350 rounds to 10 and wraps to 0.
        return RoundToInt(degrees / FullTurn * _items.size()) % std::ssize(_items);
    };
    const float before = std::exchange(_angle, Repeat(angle, FullTurn));
    _spinBoard->SetLocalEuler({0, 0, _angle});
    // The check for items comes first, as the remainder by zero is undefined. A frame that crosses
    // several places dispatches once.
    if (!_items.empty() && placeAt(before) != placeAt(_angle)) OnPlacePassed.Dispatch();
}

void CasinoWheel::SetAnimationTrigger(std::string_view trigger) {
    _arrowAnimator->SetTrigger(trigger);
    _lightsAnimator->SetTrigger(trigger);
}

void CasinoWheel::SetAnimationSpeed(float turnsPerSecond) {
    // With the default factor 2 and limits 1 to 10, two turns a second play at 4, and a stopped
    // wheel would still play at 1.
    const float speed = Clamp(turnsPerSecond * _animationSpeedFactor, _minAnimationSpeed, _maxAnimationSpeed);
    _arrowAnimator->SetSpeed(speed);
    _lightsAnimator->SetSpeed(speed);
}

}  // namespace tarvello
