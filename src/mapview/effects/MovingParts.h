#pragma once

#include "platform/render/Renderer.h"

namespace tarvello {

/// Runs what moves below its node, sprite animators and particles, while it has power.
class Machinery final : public Component {
public:
    void Describe(Fields& fields) override;

private:
    void OnStart() override { Switch(); }
    void Switch();

    float _power = 0;  // A number, so that an animation can switch it.
};

/// Puts its node where a building has it at its level. Where that has none, it shrinks to nothing.
class PlaceByLevel final : public Component {
public:
    void Describe(Fields& fields) override;

private:
    void OnStart() override;

    std::vector<Vec3> _places;  // x, y and size, from level 0.
};

/// Lets the `SpriteAnimator` beside it run only while a camera sees its sprite, so that a large city's moving parts
/// cost no more than those on the screen.
class RestsOutOfSight final : public Renderer {
public:
    Bounds LocalBounds() const override;

private:
    void OnEnable() override;
    void Draw(DrawList& list, const Camera& camera) override;
    void Watch();

    int64_t _seenInFrame = 0;
    Subscription _watching;
};

}  // namespace tarvello
