#pragma once

#include "features/casino/CasinoData.h"
#include "platform/animation/Curve.h"
#include "platform/object/Ref.h"
#include "platform/object/Signal.h"
#include "platform/reactive/Routine.h"
#include "platform/scene/Component.h"

namespace tarvello {

class Animator;
class Image;

/// The wheel, with its pointer and its lights. It turns until it is told where to stop.
class CasinoWheel final : public Component {
public:
    void Describe(Fields& fields) override;

    /// The picture on the place of that prize; null when the wheel has none.
    Image* ItemOf(CasinoAwardType type) const;
    /// In degrees, anticlockwise.
    float Angle() const { return _angle; }
    /// Spinning or stopping.
    bool IsTurning() const { return _turning.IsActive(); }

    /// Calls back once it has been at speed for long enough.
    void StartSpinning(Callback<> onReadyToStop);
    /// With that prize under the pointer.
    void StopSpinning(CasinoAwardType type, Callback<> onStopped);
    void Rest();

    /// A peg has passed the pointer.
    Signal<> OnPlacePassed;

private:
    Routine Spin(Callback<> onReadyToStop);
    Routine Stop(float placeAngle, Callback<> onStopped);
    void TurnTo(float angle);
    void SetAnimationTrigger(std::string_view trigger);
    void SetAnimationSpeed(float turnsPerSecond);

    std::vector<Ref<Image>> _items;  // By `CasinoAwardType`. Each lies on a spoke, which gives it its angle.
    Ref<Node> _spinBoard;
    float _spinSpeed = 720;
    float _spinStartingTime = 1;
    Curve _spinStartingCurve;
    float _spinningTime = 1;
    float _spinStoppingTime = 1;
    Curve _spinStoppingCurve;
    Ref<Animator> _arrowAnimator;
    Ref<Animator> _lightsAnimator;
    float _minAnimationSpeed = 1;
    float _maxAnimationSpeed = 10;
    float _animationSpeedFactor = 2;

    float _angle = 0;
    Subscription _turning;
};

}  // namespace tarvello
