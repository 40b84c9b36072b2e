#pragma once

#include "client/sound/SoundTypes.h"
#include "platform/context/View.h"

namespace tarvello {

class ISoundManager;
class ParticleSystem;

/// Once a second, sends a bird off from somewhere along its emitter's y axis, unless another is still near that place.
class BirdsLauncher final : public Component {
public:
    void Describe(Fields& fields) override;

private:
    void OnEnable() override;
    void Launch();

    Ref<ParticleSystem> _birdsEmitter;  // Or else its node's.
    float _minDistance = 50;
    float _randomPositionShift = 50;
};

/// Bird songs with pauses between them, from the first call on.
class BirdsSinging final : public View {
public:
    void Describe(Fields& fields) override;
    void PlayBirdsSinging();

private:
    Inject<ISoundManager> jSoundManager{this};
    std::vector<SfxSoundTypes> _birdsSounds;
};

}  // namespace tarvello
