#include "ui/widgets/UiSounds.h"

#include "client/sound/ISoundManager.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/Toggle.h"
#include "platform/scene/Node.h"
#include "ui/framework/UIPanelView.h"

namespace tarvello {

namespace {

const RegisterComponents<UiButtonSounds, UiToggleSounds, UiWindowSounds> registered;

}  // namespace

void UiSounds::Play(SfxSoundTypes sound, SoundChannel channel) {
    jSoundManager->Play(sound, channel);
}

void UiButtonSounds::PostConstruct() {
    PlayOn(GetNode().Require<Button>().OnClick, SfxSoundTypes::ClickButton, SoundChannel::SoundFX);
}

void UiToggleSounds::PostConstruct() {
    PlayOn(GetNode().Require<Toggle>().OnValueChanged, SfxSoundTypes::ClickButton);
}

void UiWindowSounds::PostConstruct() {
    auto& panel = GetNode().Require<UIPanelView>();
    PlayOn(panel.OnShown, SfxSoundTypes::AppWindow);
    PlayOn(panel.OnHide, SfxSoundTypes::CloseWindow);
}

}  // namespace tarvello
