#pragma once

#include <string>
#include <string_view>

#include "client/sound/SoundTypes.h"
#include "platform/object/Callback.h"

namespace tarvello {

class SoundSource;

/// Plays every sound of the game. A source that it returns is pooled, so it means this sound only until the sound has
/// finished; null means that nothing plays, and the log says why.
class ISoundManager {
public:
    /// Hears the name that the clip was asked for by, whether it ended or was stopped.
    using Finished = Callback<const std::string&>;

    virtual ~ISoundManager() = default;

    /// Starts muted while the channel is solo.
    virtual SoundSource* Play(std::string_view clipName, SoundChannel channel = SoundChannel::None, bool looped = false,
                              Finished finished = {}) = 0;

    SoundSource* Play(SfxSoundTypes effect, SoundChannel channel = SoundChannel::None, bool looped = false,
                      Finished finished = {}) {
        return Play(EnumName(effect), channel, looped, std::move(finished));
    }

    /// Mutes the rest of the channel until `StopSolo`.
    virtual SoundSource* PlaySolo(std::string_view clipName, SoundChannel channel, bool looped = false,
                                  Finished finished = {}) = 0;
    virtual void StopChannel(SoundChannel channel) = 0;

    /// By the clip's own name, such as "turbine_factory". Music fades out.
    virtual void Stop(std::string_view clipName, SoundChannel channel) = 0;
    virtual void StopSolo(std::string_view clipName, SoundChannel channel) = 0;

    virtual void PlayPlaylist(std::string_view playlistName, bool useRandom) = 0;
    virtual void StopPlaylist() = 0;
    virtual void SetChannelActive(bool isOn, SoundChannel channel) = 0;
};

}  // namespace tarvello
