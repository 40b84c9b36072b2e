/*
 * Plays one clip and fades its volume. Stop ends the sound and fires Finished; StopFaded gets
 * there through a fade, and EndIfPlayedOut through a check on every frame. _isMuted holds the
 * wanted state, and _isStopping shuts out mute changes once a fade-out has begun. Release resets
 * both for the next use.
 */
#include "client/sound/SoundSource.h"

#include "platform/animation/Tweens.h"
#include "platform/audio/AudioSource.h"
#include "platform/reactive/Timers.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(SoundSource);

void SoundSource::Play(AudioClipRef clip, std::string mixerGroup, bool looped, float fadeDuration) {
    AudioSource& audio = Audio();
    audio.Clip = std::move(clip);
    audio.Group = std::move(mixerGroup);
    audio.Loop = looped;
    audio.Mute = _isMuted;
    audio.Volume = 0;
    _fadeDuration = fadeDuration;
    FadeToVolume(1);
    audio.Play();

    // The audio's own clock stands still while the game is away.
    if (!looped) EveryFrame({Lease(), this, &SoundSource::EndIfPlayedOut});
}

void SoundSource::EndIfPlayedOut() {
    if (Audio().IsPlaying()) return;
    // Copied before Stop, since Finished leads to Release, which clears PlayedOut. A clip that
    // runs out during its fade-out counts as stopped and doesn't report.
    const Callback<> playedOut = _isStopping ? nullptr : PlayedOut;
    Stop();
    playedOut();
}

void SoundSource::Stop() {
    Audio().Stop();
    _fadeTween.Kill();
    // Emptied before the call, so a repeated Stop doesn't fire it again, and the running callback
    // survives Release clearing the member.
    std::exchange(Finished, {})(*this);
}

void SoundSource::StopFaded() {
    if (!std::exchange(_isStopping, true)) FadeToVolume(0, {Lease(), this, &SoundSource::Stop});
}

void SoundSource::FadeToVolume(float endVolume, Callback<> onComplete) {
    // Two fades would fight over the volume. The new one starts from the current value: a sound at
    // 0.5 goes from 0.5 to 0 over the full duration.
    _fadeTween.Kill();
    AudioSource& audio = Audio();
    if (_fadeDuration <= 0) {
        audio.Volume = endVolume;
        return onComplete();
    }
    const auto setVolume = [&audio](float volume) { audio.Volume = volume; };
    _fadeTween = Tweens::Between(&audio, audio.Volume, endVolume, _fadeDuration, setVolume)
                     .While(Lease())
                     .OnComplete(std::move(onComplete));
}

void SoundSource::SetMute(bool mute) {
    if (_isStopping || std::exchange(_isMuted, mute) == mute) return;
    if (mute) return FadeToVolume(0, {Lease(), [this] { Audio().Mute = true; }});

    // A sound started muted has had its volume raised to 1 behind the flag, so it drops to 0
    // before fading in. If the flag isn't set yet, the mute fade is still running, and the volume
    // rises from where it is.
    if (std::exchange(Audio().Mute, false)) Audio().Volume = 0;
    FadeToVolume(1);
}

std::string_view SoundSource::ClipName() const {
    const AudioClipRef& clip = Audio().Clip;
    return clip ? std::string_view{clip->Name} : "";
}

void SoundSource::Retain() {
    GetNode().SetActive(true);
}

void SoundSource::Release() {
    Audio().Clip = nullptr;
    Audio().Group.clear();
    Finished = {};
    PlayedOut = {};
    _fadeDuration = 0;
    _isMuted = _isStopping = false;
    GetNode().SetActive(false);
}

AudioSource& SoundSource::Audio() const {
    return GetNode().Require<AudioSource>();
}

}  // namespace tarvello
