#pragma once

#include "client/sound/SoundTypes.h"
#include "core/pools/VanticPool.h"
#include "platform/animation/Tween.h"
#include "platform/assets/AudioClip.h"
#include "platform/scene/Component.h"

namespace tarvello {

class AudioSource;

/// One playing sound. Its fades and its end belong to its lease, so none of them reaches the next sound that it plays.
class SoundSource final : public Component, public IPoolable {
public:
    void Play(AudioClipRef clip, std::string mixerGroup, bool looped, float fadeDuration);
    void Stop();
    void StopFaded();
    void FadeToVolume(float endVolume, Callback<> onComplete = {});

    bool Mute() const { return _isMuted; }
    void SetMute(bool mute);

    /// The clip's own name; empty without one.
    std::string_view ClipName() const;

    void Retain() override;
    void Release() override;

    SoundChannel Channel = SoundChannel::None;

    /// When it has stopped, for whatever reason.
    Callback<SoundSource&> Finished;

    /// After `Finished`, if it ended by itself.
    Callback<> PlayedOut;

private:
    AudioSource& Audio() const;
    void EndIfPlayedOut();

    float _fadeDuration = 0;
    Tween _fadeTween;
    bool _isMuted = false;  // The audio source's own flag follows once the fade is over.
    bool _isStopping = false;
};

}  // namespace tarvello
