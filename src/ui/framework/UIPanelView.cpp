#include "ui/framework/UIPanelView.h"

#include "core/logging/Logging.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/Toggle.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "ui/framework/WindowSignals.h"

namespace tarvello {

REGISTER_COMPONENTS(UIPanelShowEffect, UIPanelHideEffect);

void UIPanelView::Describe(Fields& fields) {
    UIView::Describe(fields);
    fields("IsAutoClosing", IsAutoClosing)("CloseButtons", _closeButtons);
    fields("ButtonsToEnableDisable", _buttonsToEnableDisable)("TogglesToEnableDisable", _togglesToEnableDisable);
}

void UIPanelView::OnCreate() {
    UIView::OnCreate();
    _specialShowEffect = GetNode().Get<UIPanelShowEffect>();
    _specialHideEffect = GetNode().Get<UIPanelHideEffect>();
    for (const Ref<Button>& button : _closeButtons) button->OnClick.AddListener(this, &UIPanelView::Hide);
}

void UIPanelView::Show() {
    LogStep("Show");
    RegisterWithContext();
    if (_visible) return Logging::LogWarning(LoggingChannel::Debug, "PanelAlready visible.");

    // A panel that was told to hide while it was closed may still be playing that.
    if (_specialHideEffect) _specialHideEffect->Stop();
    SetCatchesPointer(true);
    AwaitEnd(_specialShowEffect, &UIPanelView::ShowEffectEnded);
    AwaitEnd(_specialHideEffect, &UIPanelView::HideEffectEnded);
    _specialShowEffect ? _specialShowEffect->Play() : ShowEffectEnded();
}

void UIPanelView::Hide() {
    LogStep("Hide");
    if (_specialShowEffect) _specialShowEffect->Stop();
    if (_visible) SetCatchesPointer(false);

    // Effects do not run on an inactive node, so one that began there would never end.
    if (!_specialHideEffect || !GetNode().IsActiveInHierarchy()) return HideEffectEnded();
    _specialHideEffect->Play();
}

void UIPanelView::FinishHiding() {
    if (IsHiding()) _specialHideEffect->Stop();
}

void UIPanelView::ShowEffectEnded() {
    _visible = true;
    OnShown.Dispatch(*this);
    if (jSignalOnShownPanel) jSignalOnShownPanel->Dispatch(*this);
}

void UIPanelView::HideEffectEnded() {
    if (!std::exchange(_visible, false)) return;

    _showing.Reset();
    if (jSignalOnHidePanel) jSignalOnHidePanel->Dispatch(*this);
    Callback<>{NeedToHide}();  // A copy, since closing may open the panel again.
    OnHide.Dispatch(*this);
}

void UIPanelView::SetButtonsAndTogglesEnabled(bool enabled) {
    for (const Ref<Button>& button : _buttonsToEnableDisable) button->SetEnabled(enabled);
    for (const Ref<Toggle>& toggle : _togglesToEnableDisable) toggle->SetEnabled(enabled);
}

void UIPanelView::KeepOpenWhile(const OwnedBy& holder) const {
    for (const Ref<Button>& button : _closeButtons) {
        button->SetEnabled(true);  // Only what is switched on can look locked.
        button->LockWhile(holder);
    }
}

// The second half of a double click must not find the buttons of a panel that is on its way out.
void UIPanelView::SetCatchesPointer(bool catches) {
    if (auto* group = GetNode().Get<CanvasGroup>()) group->BlocksRaycasts = catches;
}

void UIPanelView::LogStep(std::string_view step) const {
    Logging::Log(LoggingChannel::Ui, fmt::format("Panel <b>{}</b> {}", GetNode().Name(), step));
}

void UIPanelView::AwaitEnd(const Ref<BaseSpecialEffect>& effect, void (UIPanelView::*ended)()) {
    if (!effect) return;
    effect->EffectStopped.AddUniqueListener(_showing, this, ended);
    effect->EffectCanceled.AddUniqueListener(_showing, this, ended);
}

void UIPanelShowEffect::Play() {
    if (IsPlaying()) return;
    BaseSpecialEffect::Play();
    if (SubEffects.empty()) Stop();
}

void UIPanelHideEffect::Play() {
    if (IsPlaying()) return;
    PlayReverse();
    if (SubEffects.empty()) Stop();
}

}  // namespace tarvello
