#pragma once

#include "platform/canvas/pointer/Pointer.h"
#include "platform/math/Vectors.h"
#include "platform/scene/Component.h"

namespace tarvello {

/// Swells the `Button` beside it while that is pressed. Other tweens of its node wait until the release.
class UIButtonScale final : public Component, public IPointerDownHandler, public IPointerUpHandler {
public:
    void Describe(Fields& fields) override;

    void OnPointerDown(const Pointer&) override;
    void OnPointerUp(const Pointer&) override;

private:
    void OnCreate() override;

    Vec3 _punchScale{0.05f};
    float _duration = 0.25f;
    Vec3 _defaultScale{1};
    bool _isSwollen = false;
};

}  // namespace tarvello
