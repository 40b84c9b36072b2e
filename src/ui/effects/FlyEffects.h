#pragma once

#include <optional>

#include "ui/effects/TimedEffects.h"

namespace tarvello {

class RectTransform;

/// A flight whose x and y each follow a curve, which must end at 1.
class CurvedFlightEffect : public PacedEffect {
public:
    void Describe(Fields& fields) override;

    Curve CurveX = Curve::Linear({{0, 0}, {1, 1}});
    Curve CurveY = CurveX;

protected:
    Vec2 PointAt(float position, bool unclamped) const;
    bool HasArrived(Vec2 point) const { return glm::distance(point, _end) < 0.1f; }

    Vec2 _start{};
    Vec2 _end{};
};

/// Flies one node to another.
class GameObjectFlyEffect final : public CurvedFlightEffect {
public:
    void Describe(Fields& fields) override;
    void Play() override;
    void Stop() override;

    /// For the running flight, or else the next.
    void SetCustomSpeedOnce(float customSpeed) { _customSpeed = customSpeed; }

    Ref<Node> Target;
    Ref<Node> Destination;
    bool UnclampedCurve = false;

    /// It has arrived, and has stopped already.
    Signal<> Completed;

private:
    void Advance(float position) override;
    float Speed() const override { return _customSpeed.value_or(PacedEffect::Speed()); }

    std::optional<float> _customSpeed;
};

/// Flies a rectangle between two offsets from its place of rest; in reverse, from that place to the first.
class CanvasObjectFlyEffect final : public CurvedFlightEffect {
public:
    void Describe(Fields& fields) override;
    void Initialize() override;
    void Play() override;
    void PlayReverse() override;

    Ref<RectTransform> Target;
    Vec2 StartPositionOffset{};
    Vec2 EndPositionOffset{};

private:
    void Advance(float position) override;
    void SetCourse(Vec2 startOffset, Vec2 endOffset);

    std::optional<Vec2> _rest;
};

}  // namespace tarvello
