/*
 * Plays a clip on two tracks: a clock of its own, advanced in each late update, decides when the
 * clip starts and ends, and a Voice given to the mixer's output makes the sound. The fields are
 * copied to the voice every frame, so changes are heard while it plays.
 */
#include "platform/audio/AudioSource.h"

#include "platform/audio/AudioMixer.h"
#include "platform/audio/AudioOutput.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "platform/reactive/MainLoop.h"
#include "platform/reactive/Time.h"
#include "platform/scene/Scene.h"
#include "platform/values/Numbers.h"

namespace tarvello {

REGISTER_COMPONENTS(AudioSource);

void AudioSource::PlayDelayed(float seconds) {
    Stop();
    if (!Clip || !IsActiveAndEnabled()) return;
    // Kept apart from Clip, which may be changed while this one plays.
    _playing = Clip;
    _delay = seconds;
    _position = 0;
    _startFrame = Time::Frame();
    if (_delay <= 0) StartVoice();
}

void AudioSource::Stop() {
    _playing = nullptr;
    if (_voice) std::exchange(_voice, nullptr)->Stop();
}

void AudioSource::Describe(Fields& fields) {
    fields("Clip", Clip)("Group", Group)("Volume", Volume)("Pitch", Pitch);
    fields("Mute", Mute)("Loop", Loop)("PlayOnEnable", PlayOnEnable);
}

void AudioSource::OnEnable() {
    _mixer = &GetScene().Service<AudioMixer>();
    if (PlayOnEnable) Play();
}

void AudioSource::OnLateUpdate() {
    TuneVoice();
    // The delta of the starting frame lies before the start, so it does not count.
    if (!_playing || Time::Frame() == _startFrame) return;

    // The device stands still while the game is paused, so a pause must not count.
    const float elapsed = std::min(Time::UnscaledDelta(), MainLoop::MaxDelta);
    if (_delay > 0) {
        // With a delay of 0.05 and frames of 0.02 seconds, the voice starts at the third.
        _delay -= elapsed;
        if (_delay <= 0) StartVoice();
        return;
    }
    _position += elapsed * Speed();
    if (Loop) _position = Repeat(_position, _playing->Length);

    // The voice lags by the device's buffer, and is left to ring out.
    if (!Loop && _position >= _playing->Length) _playing = nullptr;
}

void AudioSource::StartVoice() {
    // The clock goes on without a voice, so IsPlaying answers the same.
    if (!_mixer->_output) return;
    Log::Guarded([this] {
        _voice = std::make_shared<Voice>(_playing);
        // Tuned before it is added, or the first buffer could be mixed with a gain of 0.
        TuneVoice();
        _mixer->_output->Add(_voice);
    });
}

void AudioSource::TuneVoice() {
    if (!_voice) return;
    _voice->Gain = Mute ? 0 : Clamp01(Volume) * _mixer->GainOf(Group);
    _voice->Pitch = Speed();
    _voice->Loop = Loop;
}

float AudioSource::Speed() const {
    constexpr float Fastest = 3;
    // At 0 the position stands still, so the clip does not end.
    return Clamp(Pitch, 0, Fastest);
}

}  // namespace tarvello
