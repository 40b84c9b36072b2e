#pragma once

#include "client/animation/CustomRenderSpriteAnimator.h"
#include "platform/object/Signal.h"

namespace tarvello {

/// Animates while it drives from `StartPosition` to `EndPosition` and back, then pauses.
class FarmCropRenderSpriteMeshAnimator final : public CustomRenderSpriteMeshAnimator {
public:
    void Describe(Fields& fields) override;
    void Play() override;

    /// Turns back now.
    void RollbackAnimation();

    /// Halfway out.
    Signal<> QuarterPastCropSignal;
    Signal<> CropEndedSignal;

    float Speed = 0;  ///< Units per second.
    Vec3 StartPosition{};
    Vec3 EndPosition{};

private:
    void AddRender() override;
    void Tick() override;
    void Draw(const AtlasSprite& frame) override { CustomRenderSpriteAnimator::Draw(frame); }
    void HeadFor(Vec3 end);

    double _startTime = 0;
    bool _isReturn = false;
    bool _isQuarter = false;
};

}  // namespace tarvello
