#pragma once

#include "platform/animation/Curve.h"
#include "platform/math/Vectors.h"
#include "ui/effects/BaseSpecialEffect.h"

namespace tarvello {

/// Takes its time and does nothing. Sub-effects that play after it do so only when that time is up, not when it is
/// stopped from outside.
class WaitForSecondsEffect : public BaseSpecialEffect {
public:
    void Describe(Fields& fields) override;
    void Play() override;
    void PlayReverse() override;
    void Stop() override;

protected:
    /// Every frame, with the share of the time that has passed before it.
    virtual void Advance(float /*share*/) {}
    virtual bool Loops() const { return false; }

private:
    void OnUpdate() override;

    float _animationPlayTime = 0.3f;
    float _runningTime = 0;
};

NAMED_ENUM(ScaleMode, Both, Horizontal, Vertical);

/// Scales a node along a curve.
class GameObjectScaleEffect final : public WaitForSecondsEffect {
public:
    void Describe(Fields& fields) override;
    void Play() override;
    void PlayReverse() override;
    void Stop() override;
    void Cancel() override;

    Curve ScaleAnimationCurve = Curve::Linear({{0, 0.3f}, {1, 1}});
    Vec3 CustomBaseVector{1};

private:
    void Advance(float share) override { Apply(_backwards ? 1 - share : share, CustomBaseVector); }
    bool Loops() const override { return EffectMode == SpecialEffectMode::Loop; }
    void Apply(float curvePosition, Vec3 base);

    Ref<Node> _target;
    ScaleMode _scaleMode = ScaleMode::Both;
    Vec3 _startScale{1};
    bool _backwards = false;
};

/// The base of the effects that follow a curve at some speed, for as long as it takes them.
class PacedEffect : public BaseSpecialEffect {
public:
    void Describe(Fields& fields) override;
    void Play() override;
    void PlayReverse() override;

protected:
    /// Every frame while it plays, with the time so far multiplied by the speed.
    virtual void Advance(float position) = 0;
    virtual float Speed() const { return _speed; }
    void RestartClock();

private:
    void OnUpdate() override;

    float _speed = 1;
    double _startTime = 0;
};

/// Turns its own node around an axis.
class GameObjectRotateEffect final : public BaseSpecialEffect {
public:
    void Describe(Fields& fields) override;

    float RotationSpeed = 0;  ///< Degrees a second.
    Vec3 Angle{0, 0, 1};      ///< The axis, and without `Cicle` also the angles at which it stops.
    bool Cicle = false;

private:
    void OnUpdate() override;
};

}  // namespace tarvello
