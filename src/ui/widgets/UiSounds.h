#pragma once

#include "platform/context/View.h"

namespace tarvello {

class ISoundManager;

/// Gives every button of its scene the sound of a click.
class UiButtonSounds final : public View {
    void PostConstruct() override;

    Inject<ISoundManager> jSoundManager{this};
};

/// The same for every toggle, whichever way the player flips it.
class UiToggleSounds final : public View {
    void PostConstruct() override;

    Inject<ISoundManager> jSoundManager{this};
};

/// Sounds for the panel beside it, once that has fully come and once it has fully gone.
class UiWindowSounds final : public View {
    void PostConstruct() override;

    Inject<ISoundManager> jSoundManager{this};
};

}  // namespace tarvello
