#pragma once

#include "ui/celebration/FxPopupData.h"
#include "ui/framework/UIPanelView.h"

namespace tarvello {

class FadeInOutScale;
class Label;
class ParticleSystem;

/// A message among rays and stars, which takes no input and closes by itself. One that comes while another is on the
/// screen takes its place.
class FxPopUpPanelView final : public UIPanelView {
public:
    void Describe(Fields& fields) override;
    void Initialize(const WindowParameter& parameter) override;
    void Show() override;
    void Hide() override;

    FxPanelType FxType() const { return _data.FxType; }

private:
    Routine StartAnimation();
    Routine DisableAnimation(float seconds);
    void StopSparkling();

    Ref<ParticleSystem> _starsUiParticles;
    Ref<BaseSpecialEffect> _godRaysGameObjectRotateEffect;
    Ref<BaseSpecialEffect> _godRaysScaleEffect;
    Ref<BaseSpecialEffect> _backgroundScaleEffect;
    Ref<BaseSpecialEffect> _popUpTextScaleEffect;
    Ref<FadeInOutScale> _popUpTextFadeInOutScale;
    Ref<Label> _popUpOutlineText;
    Ref<Label> _popUpMessageText;
    FxPopupData _data;
};

}  // namespace tarvello
