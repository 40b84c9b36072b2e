#pragma once

#include "platform/assets/Sprite.h"
#include "platform/scene/Component.h"
#include "roads/traffic/units/DirectionVectorType.h"

namespace tarvello {

class SpriteRenderer;

/// The picture of a unit. It stands, facing the camera, wherever its parent node moves on the ground.
class UnitSprite : public Component {
public:
    void Describe(Fields& fields) override;

protected:
    void OnEnable() override;
    void Show(const SpriteRef& sprite);
    virtual void OnMoved(Vec3 /*from*/, Vec3 /*to*/) {}

private:
    void OnLateUpdate() override;

    Ref<SpriteRenderer> _renderer;
    std::optional<Vec3> _ground;
};

/// A vehicle, seen driving straight or half-way through a turn.
class VehicleSprite final : public UnitSprite {
public:
    void Describe(Fields& fields) override;

    /// `Zero` leaves it to look the way that it is moved, as by a clip.
    void SetSide(DirectionVectorType side);

private:
    void OnMoved(Vec3 from, Vec3 to) override;
    void Face(DirectionVectorType side);

    // By `QuarterTurns`.
    std::vector<SpriteRef> _headings;
    std::vector<SpriteRef> _turns;
    DirectionVectorType _side = DirectionVectorType::Zero;
};

/// A citizen, walking or standing.
class CitizenModelView final : public UnitSprite {
public:
    void Describe(Fields& fields) override;

    bool IsWalking() const { return _framesPerSecond > 0; }
    void PlayWalking(DirectionVectorType direction, float speed);
    void StopWalking();

private:
    void OnUpdate() override;
    size_t FramesPerCycle() const { return _frames.size() / 4; }
    void ShowFrame(size_t frame);

    std::vector<SpriteRef> _frames;  // A cycle for each of the `QuarterTurns`; its first frame also stands.
    float _distance = 0.2f;          // What one cycle covers.
    DirectionVectorType _direction = DirectionVectorType::Right;
    float _framesPerSecond = 0;
    float _frame = 0;
};

}  // namespace tarvello
