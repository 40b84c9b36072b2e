#pragma once

#include "ui/effects/TimedEffects.h"

namespace tarvello {

class LinearLayout;

/// Eases the spacing of a row or column back to its own, from a wider or narrower one.
class ItemsContainerSpacingEffect final : public PacedEffect {
public:
    void Describe(Fields& fields) override;
    void Initialize() override;
    void Play() override;

private:
    void OnCreate() override;
    void Advance(float position) override;

    Ref<LinearLayout> _container;
    float _spacingOffset = 0;
    float _restSpacing = 0;
};

}  // namespace tarvello
