/*
 * Plays sounds on sources borrowed from a pool. Start puts a source on the active list and sets
 * its Finished callback, which takes it off the list and gives it back once it stops. Work on a
 * channel filters that list. The solo state lives in SoundSettings, where later calls of Play read
 * it. Nothing plays before PostConstruct has made the container or after Teardown has cleared it.
 */
#include "client/sound/SoundManager.h"

#include "client/sound/PlaylistPlayer.h"
#include "client/sound/SoundSettings.h"
#include "platform/audio/AudioMixer.h"
#include "platform/log/Log.h"
#include "platform/scene/Scene.h"
#include "platform/templates/TemplateLibrary.h"
#include "platform/values/Numbers.h"

namespace tarvello {

float SoundManager::SetChannelVolume(float currentVolume, bool isMuted, AudioMixer& mixer, std::string_view parameter,
                                     float minimum, float maximum) {
    // Linear in decibels: with a range from -40 to 0, a position of 0.75 gives -10.
    const float decibels = Lerp(minimum, maximum, currentVolume);
    if (!isMuted) mixer.SetFloat(parameter, decibels);
    return decibels;
}

void SoundManager::PostConstruct() {
    _soundSourcesContainer = jScene->Root().CreateChild("SoundSources");
    SoundSource& prefab = jTemplates->Get(jSoundSettings->SoundSourcePrefab).Require<SoundSource>();
    _soundSourcesPool.SetInstanceProvider(PrefabInstanceProvider<SoundSource>(prefab, _soundSourcesContainer));
}

void SoundManager::Teardown() {
    _activeSoundSources.clear();
    _soundSourcesPool.Dispose();
    if (_soundSourcesContainer) _soundSourcesContainer->Destroy();
    _soundSourcesContainer = nullptr;
}

SoundSource* SoundManager::Play(std::string_view clipName, SoundChannel channel, bool looped, Finished finished) {
    const bool muted = jSoundSettings->GetChannelSoloState(channel);
    return Start(std::string{clipName}, channel, looped, muted, std::move(finished));
}

SoundSource* SoundManager::PlaySolo(std::string_view clipName, SoundChannel channel, bool looped, Finished finished) {
    // The others are muted while the new source is not yet on the list, so it starts audible
    // although the channel is already solo. An earlier solo sound is muted with the rest.
    SetChannelSourcesMuted(channel, true);
    return Start(std::string{clipName}, channel, looped, false, std::move(finished));
}

SoundSource* SoundManager::Start(std::string clipName, SoundChannel channel, bool looped, bool muted,
                                 Finished finished) {
    if (!_soundSourcesContainer) return nullptr;  // The scene is going.
    if (clipName.empty()) {
        Log::Warning("[Sound] Audio clip name can't be null or empty.");
        return nullptr;
    }
    AudioClipRef clip = jSoundSettings->SoundClipsStorage.GetClip(clipName);
    if (!clip) {
        Log::Warning("[Sound] Can't play sound clip [{}]. It's null.", clipName);
        return nullptr;
    }

    const Ref<SoundSource> source = _activeSoundSources.emplace_back(_soundSourcesPool.Pop());
    // The source goes back to the pool before the caller hears of the end, so a sound started from
    // that callback may get this very source. The name is captured by value because the callback
    // outlives this call.
    source->Finished = {this, [this, clipName, finished](SoundSource& stopped) {
                            OnSoundSourcePlayFinished(stopped);
                            finished(clipName);
                        }};
    source->Channel = channel;
    // Comes before Play, which copies the mute state to the audio source. A released source has a
    // fade duration of 0, so muting takes hold at once.
    source->SetMute(muted);
    source->Play(std::move(clip), jSoundSettings->GetAudioMixerGroup(channel), looped,
                 jSoundSettings->GetFadeDuration(channel));
    return source.Get();
}

void SoundManager::OnSoundSourcePlayFinished(SoundSource& source) {
    // If it stayed on the list, a later call for its channel would reach an idle source or the
    // next sound that it plays.
    std::erase(_activeSoundSources, &source);
    _soundSourcesPool.Push(source);
}

void SoundManager::StopChannel(SoundChannel channel) {
    for (const Ref<SoundSource>& source : SourcesOf(channel)) source->Stop();
}

void SoundManager::Stop(std::string_view clipName, SoundChannel channel) {
    for (const Ref<SoundSource>& source : SourcesOf(channel)) {
        // Compares the clip's own name, not the key it was started by: an effect started as
        // "TurbineFactory" is stopped by "turbine_factory".
        if (source->ClipName() != clipName) continue;
        channel == SoundChannel::Music ? source->StopFaded() : source->Stop();
    }
}

void SoundManager::StopSolo(std::string_view clipName, SoundChannel channel) {
    // Stopping comes first: a solo track that is fading out then ignores the unmuting, and a sound
    // stopped at once has already left the list.
    Stop(clipName, channel);
    SetChannelSourcesMuted(channel, false);
}

void SoundManager::SetChannelSourcesMuted(SoundChannel channel, bool mute) {
    jSoundSettings->SetChannelSoloState(channel, mute);
    for (const Ref<SoundSource>& source : SourcesOf(channel)) source->SetMute(mute);
}

std::vector<Ref<SoundSource>> SoundManager::SourcesOf(SoundChannel channel) const {
    std::vector<Ref<SoundSource>> sources = _activeSoundSources;
    std::erase_if(sources, [channel](const Ref<SoundSource>& source) { return !source || source->Channel != channel; });
    return sources;
}

void SoundManager::PlayPlaylist(std::string_view playlistName, bool useRandom) {
    _playlistPlayer->Play(playlistName, useRandom);
}

void SoundManager::StopPlaylist() {
    _playlistPlayer->Stop();
}

void SoundManager::SetChannelActive(bool isOn, SoundChannel channel) {
    jSoundSettings->SetChannelActive(channel, isOn);
}

}  // namespace tarvello
