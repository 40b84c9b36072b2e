/*
 * Runs two independent effects: birds emitted as particles, and bird songs that follow one
 * another. The launcher tries once a second while enabled and lets a turn pass when the place is
 * taken. The singer keeps itself going, as the end of each song sets the timer for the next.
 */
#include "mapview/weather/Birds.h"

#include "client/sound/ISoundManager.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/reactive/Random.h"
#include "platform/reactive/Timers.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(BirdsLauncher, BirdsSinging);

void BirdsLauncher::Describe(Fields& fields) {
    fields("BirdsEmitter", _birdsEmitter)("MinDistance", _minDistance)("RandomPositionShift", _randomPositionShift);
}

void BirdsLauncher::OnEnable() {
    if (!_birdsEmitter) _birdsEmitter = GetNode().Get<ParticleSystem>();
    // Without an emitter no timer is started, so Launch can rely on having one.
    if (!_birdsEmitter) return Log::Error("No particle system atached to BirdsLauncher");

    Every(1, {WhileEnabled(), [this] { Launch(); }});
}

void BirdsLauncher::Launch() {
    const Vec3 position{0, Random::Range(-_randomPositionShift, _randomPositionShift), 0};
    // With both settings at 50, a bird at y = -50 doesn't hinder one at y = 50, but hinders one at
    // y = -10.
    const auto isNear = [&](const Particle& bird) { return glm::distance(bird.Position, position) < _minDistance; };
    if (std::ranges::none_of(_birdsEmitter->Particles(), isNear)) _birdsEmitter->Emit(position);
}

void BirdsSinging::Describe(Fields& fields) {
    fields("BirdsSounds", _birdsSounds);
}

// Each call begins a chain of its own, so a second call makes two songs overlap. With no sounds
// the chain never begins.
void BirdsSinging::PlayBirdsSinging() {
    if (_birdsSounds.empty()) return;

    const auto singAgain = [this](const std::string&) {
        AfterReal(Random::Range(3, 10), {this, &BirdsSinging::PlayBirdsSinging});
    };
    // Relies on the integer Range leaving out its upper bound, or the index could pass the end.
    const SfxSoundTypes song = _birdsSounds[Random::Range(0, static_cast<int>(_birdsSounds.size()))];
    jSoundManager->Play(song, SoundChannel::SoundFX, false, {this, singAgain});
}

}  // namespace tarvello
