#pragma once

#include "platform/animation/Tween.h"
#include "platform/reactive/Routine.h"
#include "platform/scene/Component.h"
#include "tutorial/IPointerTargetAnimator.h"

namespace tarvello {

class RectTransform;

/// Lifts the `BuildingItem` beside it while that is pressed, bounces it when it is let go, and hides it once bought.
class BuildingItemAnimator final : public Component, public IPointerTargetAnimator {
public:
    void Describe(Fields& fields) override;

    void PlayBounceAnimation();
    void PlayItemAnimation(HandTurn handTurn, PointerMode mode) override;
    void StopItemAnimation() override { StopAllRoutines(); }

private:
    void OnEnable() override;
    void Lift();
    void Rest();
    Routine TakeTurns(HandTurn handTurn, PointerMode mode);

    Ref<RectTransform> _target;
    float _scaleTweenDuration = 0.3f;
    float _offsetWhenDrag = 20;
    Vec3 _scaleWhenDrag{1.25f, 1.25f, 1};
    Tween _motion;
    bool _isHandShown = false;
};

}  // namespace tarvello
