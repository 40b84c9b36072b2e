#pragma once

#include "client/sound/SoundTypes.h"
#include "platform/context/View.h"

namespace tarvello {

class ISoundManager;

/// Gives the control or panel beside it its sound. Outside the game it is silent.
class UiSounds : public View {
protected:
    /// Plays the sound at every dispatch of the signal.
    template <class AnySignal>
    void PlayOn(AnySignal& signal, SfxSoundTypes sound, SoundChannel channel = SoundChannel::None) {
        signal.AddListener(this, [=, this] { Play(sound, channel); });
    }

private:
    void Play(SfxSoundTypes sound, SoundChannel channel);

    Inject<ISoundManager> jSoundManager{this};
};

class UiButtonSounds final : public UiSounds {
    void PostConstruct() override;
};

class UiToggleSounds final : public UiSounds {
    void PostConstruct() override;
};

/// Once the panel has fully come, and once it has fully gone.
class UiWindowSounds final : public UiSounds {
    void PostConstruct() override;
};

}  // namespace tarvello
