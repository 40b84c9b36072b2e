/*
 * Plays interface sounds in answer to signals. The button and toggle components listen to the
 * CanvasSystem of the whole scene, so one of each serves all its controls; a second would play the
 * sound twice. UiWindowSounds listens to a single panel, which must be on its own node.
 */
#include "ui/widgets/UiSounds.h"

#include "client/sound/ISoundManager.h"
#include "platform/canvas/CanvasSystem.h"
#include "ui/framework/UIPanelView.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(UiButtonSounds, UiToggleSounds, UiWindowSounds);

}  // namespace

void UiButtonSounds::PostConstruct() {
    GetScene().System<CanvasSystem>().OnButtonClicked.AddListener(
        this, [this] { jSoundManager->Play(SfxSoundTypes::ClickButton, SoundChannel::SoundFX); });
}

void UiToggleSounds::PostConstruct() {
    GetScene().System<CanvasSystem>().OnToggleClicked.AddListener(
        this, [this] { jSoundManager->Play(SfxSoundTypes::ClickButton); });
}

void UiWindowSounds::PostConstruct() {
    auto& panel = GetNode().Require<UIPanelView>();
    panel.OnShown.AddListener(this, [this] { jSoundManager->Play(SfxSoundTypes::AppWindow); });
    panel.OnHide.AddListener(this, [this] { jSoundManager->Play(SfxSoundTypes::CloseWindow); });
}

}  // namespace tarvello
