#pragma once

#include "platform/animation/Tween.h"
#include "platform/scene/Component.h"

namespace tarvello {

class RectTransform;

/// While the mouse button is held, bounces one of its rectangles after another to a new height.
class SeaportUIAnimator final : public Component {
public:
    void Describe(Fields& fields) override;

private:
    void OnUpdate() override;

    std::vector<Ref<RectTransform>> _objectsForAnimation;
    std::vector<float> _stops{200, 280};
    Tween _animation;
};

}  // namespace tarvello
