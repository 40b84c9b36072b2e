/*
 * Holds the sound configuration, and switches channels by fading a mixer parameter. Describe has
 * to run before Init, which loads the clips and notes the channels' volumes in
 * _defaultSoundChannelVolume. A channel missing from that map can't be switched, and Teardown
 * writes the noted volumes back. The solo states are only stored here; SoundManager acts on them.
 */
#include "client/sound/SoundSettings.h"

#include <cmath>

#include "platform/animation/Tweens.h"
#include "platform/audio/AudioMixer.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"

namespace tarvello {

void SoundSettings::Describe(Fields& fields) {
    fields("ChannelGroupBindings", _channelGroupBindings)("SoundChannelsMixerNames", _soundChannelsMixerNames);
    fields("FadeDurations", _fadeDurations)("ChannelMuteFadeDuration", _channelMuteFadeDuration);
    fields("SoundSourcePrefab", SoundSourcePrefab)("SoundClipsStorage", SoundClipsStorage);
}

void SoundSettings::Init() {
    // A second run would take the mixer's present volume, perhaps that of a silenced channel, for
    // the default.
    if (std::exchange(_initialized, true)) return;
    SoundClipsStorage.InitializeCache(*jAssets);
    for (const auto& [channel, parameter] : _soundChannelsMixerNames) NoteVolume(channel, parameter);
}

void SoundSettings::NoteVolume(SoundChannel channel, const std::string& parameter) {
    const auto group = _channelGroupBindings.find(channel);
    if (group == _channelGroupBindings.end()) {
        return Log::Error("Mixer channel groups not contains SoundChannel [{}].", channel);
    }
    const std::optional<float> volume = jMixer->GetFloat(parameter);
    if (!volume) {
        return Log::Error("Volume level for sound group [{}] [{}] not found in mixer. Name [{}]", group->second,
                          channel, parameter);
    }
    // Truncated towards zero: -7.6 is kept as -7. Teardown writes -7 back, so the next load notes
    // the same value.
    _defaultSoundChannelVolume[channel] = std::trunc(*volume);
}

// The mixer outlasts a reload, after which a channel left silent would take silence for its usual volume.
void SoundSettings::Teardown() {
    for (const auto& [channel, volume] : _defaultSoundChannelVolume) {
        jMixer->SetFloat(_soundChannelsMixerNames.at(channel), volume);
    }
}

std::string SoundSettings::GetAudioMixerGroup(SoundChannel channel) const {
    if (_channelGroupBindings.contains(channel)) return _channelGroupBindings.at(channel);
    Log::Warning("[Sound] AudioMixerGroup for sound channel [{}] haven't bind.", channel);
    return {};
}

float SoundSettings::GetFadeDuration(SoundChannel channel) const {
    if (_fadeDurations.contains(channel)) return _fadeDurations.at(channel);
    Log::Warning("[Sound] There is no fade duration for channel: [{}]", channel);
    // With 0, the source changes its volume at once instead of fading.
    return 0;
}

bool SoundSettings::GetChannelSoloState(SoundChannel channel) const {
    CheckSoloChannel(channel);
    return _soloChannelsState.contains(channel) && _soloChannelsState.at(channel);
}

void SoundSettings::SetChannelSoloState(SoundChannel channel, bool isSolo) {
    CheckSoloChannel(channel);
    _soloChannelsState[channel] = isSolo;
}

// Only logs. For an unknown channel the getter still answers false, and the setter adds it, so
// later checks pass.
void SoundSettings::CheckSoloChannel(SoundChannel channel) const {
    if (!_soloChannelsState.contains(channel)) Log::Error("[Sound] There is no channel [{}]", channel);
}

void SoundSettings::SetChannelActive(SoundChannel channel, bool active) {
    if (!_defaultSoundChannelVolume.contains(channel)) {
        return Log::Error("[Sound] The channel [{}] has no volume to switch.", channel);
    }
    // A channel has a default only if it came from _soundChannelsMixerNames and the mixer knew its
    // parameter; the lookup here and the dereference of GetFloat below rest on that.
    const std::string& parameter = _soundChannelsMixerNames.at(channel);
    const float target = active ? _defaultSoundChannelVolume.at(channel) : AudioMixer::SilentDecibels;

    // The running fade goes first, or both would write the same parameter. The new one starts from
    // the mixer's present value, so switching back halfway makes no jump.
    _channelFades[channel].Kill();
    _channelFades[channel] = Tweens::Between(this, *jMixer->GetFloat(parameter), target, _channelMuteFadeDuration,
                                             [this, parameter](float volume) { jMixer->SetFloat(parameter, volume); });
}

}  // namespace tarvello
