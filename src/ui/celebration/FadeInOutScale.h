#pragma once

#include "platform/scene/Component.h"

namespace tarvello {

/// While it is enabled, its node swells and fades, and comes back, over and over. The node needs a `CanvasGroup`.
class FadeInOutScale final : public Component {
public:
    void Describe(Fields& fields) override;

private:
    void OnEnable() override;
    void OnDisable() override { Show(0); }
    void Show(float share);

    float _duration = 0.2f;
    float _swell = 0.3f;
};

}  // namespace tarvello
