#pragma once

#include <vector>

#include "client/sound/ISoundManager.h"
#include "client/sound/SoundSource.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class AudioMixer;
class PlaylistPlayer;
class Scene;
class SoundSettings;
class TemplateLibrary;

/// Plays sounds on pooled sources, below the scene's node "SoundSources".
class SoundManager final : public Injectable, public ISoundManager {
public:
    /// The decibels for a slider's position from 0 to 1; the mixer gets them unless it is muted.
    static float SetChannelVolume(float currentVolume, bool isMuted, AudioMixer& mixer, std::string_view parameter,
                                  float minimum, float maximum);

    using ISoundManager::Play;
    SoundSource* Play(std::string_view clipName, SoundChannel channel, bool looped, Finished finished) override;
    SoundSource* PlaySolo(std::string_view clipName, SoundChannel channel, bool looped, Finished finished) override;
    void StopChannel(SoundChannel channel) override;
    void Stop(std::string_view clipName, SoundChannel channel) override;
    void StopSolo(std::string_view clipName, SoundChannel channel) override;
    void PlayPlaylist(std::string_view playlistName, bool useRandom) override;
    void StopPlaylist() override;
    void SetChannelActive(bool isOn, SoundChannel channel) override;

private:
    void PostConstruct() override;
    void Teardown() override;

    SoundSource* Start(std::string clipName, SoundChannel channel, bool looped, bool muted, Finished finished);
    void OnSoundSourcePlayFinished(SoundSource& source);
    void SetChannelSourcesMuted(SoundChannel channel, bool mute);

    /// A copy, since stopping a source takes it off the list.
    std::vector<Ref<SoundSource>> SourcesOf(SoundChannel channel) const;

    Inject<SoundSettings> jSoundSettings{this};
    Inject<PlaylistPlayer> _playlistPlayer{this};
    Inject<Scene> jScene{this};
    Inject<TemplateLibrary> jTemplates{this};

    std::vector<Ref<SoundSource>> _activeSoundSources;
    VanticPool<SoundSource> _soundSourcesPool;
    Ref<Node> _soundSourcesContainer;
};

}  // namespace tarvello
