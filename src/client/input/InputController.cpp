/*
 * Keeps the state of a single press for the mouse and touch controllers: where and when it began,
 * where it was last, and whether it has swiped. `BeginPress` opens it, `MovePress` advances it and
 * `EndPress` turns it into a tap or nothing, then clears it. An unset start time means that there
 * is no press, which is how a cancelled one ends without a tap.
 */
#include "client/input/InputController.h"

#include "client/input/InputTools.h"
#include "platform/canvas/pointer/PointerSystem.h"
#include "platform/input/Input.h"
#include "platform/reactive/Time.h"
#include "platform/scene/Scene.h"

namespace tarvello {

Vec2 InputController::CurrentFingerPosition() const {
    return jInput->MousePosition();
}

TouchDown InputController::BeginPress(Vec2 position) {
    _startTouchPosition = _currentTouchPosition = position;
    _startTouchTime = Time::Unscaled();
    _atLeastOneSwipeHappened = false;
    // The start position must be set by now, because `CountAsTouchOfUi` records that one and not
    // the argument.
    if (!Pointers().IsOverUI(position)) return {position, IsSecondClickOnUi(position)};

    CountAsTouchOfUi();
    return {position, true};
}

void InputController::CountAsTouchOfUi() {
    _lastTouchOfUi = {_startTouchPosition, Time::Unscaled()};
}

// The first click of a double click may have closed what it met. The map behind that isn't meant.
bool InputController::IsSecondClickOnUi(Vec2 position) const {
    // Seconds: after a touch of the interface at 5.0, a press close by at 5.2 still counts as over
    // it, and one at 5.4 doesn't.
    constexpr double longestPause = 0.3;
    constexpr float longestWay = 10;
    return _lastTouchOfUi && Time::Unscaled() - _lastTouchOfUi->Time < longestPause &&
           glm::distance(_lastTouchOfUi->Position, position) < Pointers().ScaledWay(longestWay);
}

TouchHold InputController::HoldPress() const {
    return {PressMilliseconds(), _atLeastOneSwipeHappened, Pointers().IsPointerOverUI()};
}

TouchSwipe InputController::MovePress(Vec2 position) {
    // Start minus end, so a finger going from x 100 to 110 gives -10 pixels before the conversion.
    const auto displacementSince = [&](Vec2 from) { return InputTools::ConvertDisplacement(*jScene, from - position); };
    const auto exceedsTolerance = [this](Vec3 way) {
        return std::max(std::abs(way.x), std::abs(way.z)) > _swipeTolerance;
    };

    // A slow pan stays within the tolerance in every frame, so the whole way counts too.
    const Vec3 step = displacementSince(std::exchange(_currentTouchPosition, position));
    if (exceedsTolerance(step) || exceedsTolerance(displacementSince(_startTouchPosition))) {
        _atLeastOneSwipeHappened = true;
    }
    return {position, step, _atLeastOneSwipeHappened};
}

void InputController::EndPress() {
    const std::optional<float> milliseconds = PressMilliseconds();
    // Dispatched before the reset below, so a listener can still read the press's position from
    // `CurrentTouchPosition`.
    if (milliseconds && !_atLeastOneSwipeHappened) OnTapSignal.Dispatch(*milliseconds, Pointers().Selected());

    _startTouchPosition = _currentTouchPosition = {};
    _startTouchTime.reset();
    _atLeastOneSwipeHappened = false;
}

std::optional<float> InputController::PressMilliseconds() const {
    if (!_startTouchTime) return std::nullopt;
    return static_cast<float>((Time::Unscaled() - *_startTouchTime) * 1000);
}

PointerSystem& InputController::Pointers() const {
    return jScene->System<PointerSystem>();
}

}  // namespace tarvello
