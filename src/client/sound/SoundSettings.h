#pragma once

#include <map>
#include <string>

#include "client/sound/SoundClipsStorage.h"
#include "platform/animation/Tween.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class AudioMixer;

/// How the channels are wired to the mixer, and whether each is on and solo.
class SoundSettings final : public Injectable {
public:
    void Describe(Fields& fields);

    /// Loads the clips and notes the channels' volumes, the first time that it is called.
    void Init();

    /// Empty for a channel without one.
    std::string GetAudioMixerGroup(SoundChannel channel) const;
    float GetFadeDuration(SoundChannel channel) const;
    bool GetChannelSoloState(SoundChannel channel) const;
    void SetChannelSoloState(SoundChannel channel, bool isSolo);

    /// Fades the channel to silence, or back to the volume that it had at the start.
    void SetChannelActive(SoundChannel channel, bool active);

    std::string SoundSourcePrefab;  ///< A template's path.
    tarvello::SoundClipsStorage SoundClipsStorage;

private:
    void PostConstruct() override { Init(); }
    void Teardown() override;

    void NoteVolume(SoundChannel channel, const std::string& parameter);
    void CheckSoloChannel(SoundChannel channel) const;

    Inject<AssetLibrary> jAssets{this};
    Inject<AudioMixer> jMixer{this};

    std::map<SoundChannel, std::string> _channelGroupBindings;
    std::map<SoundChannel, std::string> _soundChannelsMixerNames;
    std::map<SoundChannel, float> _fadeDurations;
    float _channelMuteFadeDuration = 0;

    std::map<SoundChannel, float> _defaultSoundChannelVolume;
    std::map<SoundChannel, Tween> _channelFades;
    std::map<SoundChannel, bool> _soloChannelsState{
        {SoundChannel::None, false}, {SoundChannel::Music, false}, {SoundChannel::SoundFX, false}};
    bool _initialized = false;
};

}  // namespace tarvello
