#pragma once

#include "platform/assets/AudioClip.h"
#include "platform/scene/Component.h"

namespace tarvello {

class AudioMixer;
class Voice;

/// Plays one clip at a time, in unscaled time, while it is enabled. Its fields may change while it plays. It goes by
/// the game's clock and never asks the device, so the game runs the same with sound and without.
class AudioSource final : public Component {
public:
    /// Starts `Clip` from its beginning. Without a clip, or while disabled, it only stops.
    void Play() { PlayDelayed(0); }
    void PlayDelayed(float seconds);
    void Stop();

    /// True during the delay too.
    bool IsPlaying() const { return _playing != nullptr; }

    void Describe(Fields& fields) override;

    AudioClipRef Clip;
    std::string Group;  ///< Of the mixer; empty for none.
    float Volume = 1;
    float Pitch = 1;  ///< Changes the speed too.
    bool Mute = false;
    bool Loop = false;
    bool PlayOnEnable = false;

private:
    void OnEnable() override;
    void OnDisable() override { Stop(); }
    void OnLateUpdate() override;

    void StartVoice();
    void TuneVoice();
    float Speed() const;

    AudioMixer* _mixer = nullptr;
    AudioClipRef _playing;
    std::shared_ptr<Voice> _voice;
    float _delay = 0;
    float _position = 0;
    int64_t _startFrame = 0;
};

}  // namespace tarvello
