#pragma once

#include <string>

#include "platform/inject/Inject.h"

namespace tarvello {

class ISoundManager;
class SoundSettings;
class SoundtrackPlaylist;

/// Plays one track after another on the music channel. Only a track that ends by itself starts the next.
class PlaylistPlayer final : public Injectable {
public:
    void Play(std::string_view playlistName, bool shuffle);
    void Stop();

private:
    /// Or, if its clip is missing, the next that has one.
    void PlayTrack(std::string name);
    void OnTrackFinished();

    Inject<SoundSettings> jSoundSettings{this};
    Inject<ISoundManager> jSoundManager{this};

    SoundtrackPlaylist* _currentPlaylist = nullptr;
    std::string _currentTrackName;
    bool _shuffle = false;
};

}  // namespace tarvello
