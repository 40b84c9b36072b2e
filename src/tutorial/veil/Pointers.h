#pragma once

#include "platform/context/View.h"
#include "platform/object/Ref.h"
#include "tutorial/IPointerTargetAnimator.h"

namespace tarvello {

class Animator;
class GameObjectFlyEffect;
class Image;
class Label;
class RectTransform;

/// The hand that shows a hold or a drag.
class AnimatedHand final : public View {
public:
    void Describe(Fields& fields) override;

    /// `arrived` runs whenever a drag has reached its destination. Any other mode hides the hand.
    void ShowPointer(PointerMode mode, Callback<> arrived = {});

private:
    void OnCreate() override;
    void OnAnimationEvent(const std::string& name);
    void MoveObjectToStartPositionByAnimation();

    Ref<Animator> _animation;
    Ref<GameObjectFlyEffect> _flyEffect;
    Ref<Label> _helpText;
    Callback<> _arrived;
};

/// The arrow that shows a tap. It stands at one side of the hole, and points into it.
class AnimatedArrow final : public View {
public:
    void Describe(Fields& fields) override;

    /// Any mode but a tap hides it.
    void ShowPointer(PointerMode mode);

private:
    Ref<RectTransform> _shaft;
    float _along = 0.5f;  // Where it stands above a wide hole. Off the middle it hides fewer labels.
};

/// Points from the edge of the screen at a destination that lies beyond it. No template has one: the lessons bring the
/// camera to what they point at.
class TutorialHandFlyEffect final : public Component {
public:
    void Describe(Fields& fields) override;

    Ref<Node> Target;
    Ref<Node> Destination;
    Ref<Image> HandImage;

private:
    void OnLateUpdate() override;
};

}  // namespace tarvello
