/*
 * Plays a celebration that ends by itself. Initialize keeps the message and the duration, and Show
 * then starts two routines side by side: one brings the effects in, the other waits, takes them
 * out and hides the panel. Both work from _data, so Initialize has to run before Show for a new
 * message to appear.
 */
#include "ui/celebration/FxPopUpPanelView.h"

#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/scene/Node.h"
#include "ui/celebration/FadeInOutScale.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(FxPopUpPanelView);

constexpr double StarsDelay = 0.3;
constexpr float ShrinkingShare = 0.1f;

}  // namespace

void FxPopUpPanelView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("Stars", _starsUiParticles)("BackgroundScale", _backgroundScaleEffect);
    fields("RaysRotation", _godRaysGameObjectRotateEffect)("RaysScale", _godRaysScaleEffect);
    fields("TextScale", _popUpTextScaleEffect)("TextFade", _popUpTextFadeInOutScale);
    fields("OutlineText", _popUpOutlineText)("MessageText", _popUpMessageText);
}

void FxPopUpPanelView::Initialize(const WindowParameter& parameter) {
    UIPanelView::Initialize(parameter);
    // A parameter that holds no FxPopupData leaves the earlier message and duration in place.
    if (const auto* data = parameter.Get<FxPopupData>()) _data = *data;
}

void FxPopUpPanelView::Show() {
    if (!Visible()) UIPanelView::Show();
    GetNode().SetActive(true);
    // Routines of an earlier showing must end first, or the old DisableAnimation would hide the
    // new message too soon.
    StopAllRoutines();
    StartRoutine(StartAnimation());
    StartRoutine(DisableAnimation(_data.AnimationTime));
}

void FxPopUpPanelView::Hide() {
    UIPanelView::Hide();
    GetNode().SetActive(false);
    StopSparkling();
}

Routine FxPopUpPanelView::StartAnimation() {
    _popUpMessageText->SetText(_data.PopUpMessage);
    _popUpOutlineText->SetText(_data.PopUpMessage);
    // The previous run leaves this fade enabled. Disabling it also puts its node back to full
    // alpha and a scale of 1.
    _popUpTextFadeInOutScale->SetEnabled(false);
    _backgroundScaleEffect->Play();
    _popUpTextScaleEffect->Play();
    _godRaysScaleEffect->Play();
    _godRaysGameObjectRotateEffect->Play();

    co_await Seconds(StarsDelay);
    _starsUiParticles->Play();
}

Routine FxPopUpPanelView::DisableAnimation(float seconds) {
    // The last tenth of the time is kept for the way out: with 2 seconds, the effects reverse at
    // 1.8 and the panel hides at 2.
    const float shrinking = ShrinkingShare * seconds;
    co_await Seconds(seconds - shrinking);
    _backgroundScaleEffect->PlayReverse();
    _godRaysScaleEffect->PlayReverse();
    _popUpTextFadeInOutScale->SetEnabled(true);

    co_await Seconds(shrinking);
    StopSparkling();
    // This is the base version, so the deactivation of the node in this class's own Hide is not
    // run here.
    UIPanelView::Hide();
}

void FxPopUpPanelView::StopSparkling() {
    _godRaysGameObjectRotateEffect->Stop();
    _starsUiParticles->Stop();
}

}  // namespace tarvello
