#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "client/sound/SoundTypes.h"
#include "platform/assets/AudioClip.h"

namespace tarvello {

class AssetLibrary;
class Fields;

/// The names of some tracks, and which was chosen last. An empty list gives empty names.
class SoundtrackPlaylist {
public:
    void Describe(Fields& fields);

    std::string GetFirst() const { return TrackAt(0); }
    std::string GetNext();

    /// May choose the same track again.
    std::string GetRandomNext();

    std::string Name;
    std::vector<std::string> TrackNamesList;

private:
    std::string TrackAt(size_t index) const;

    size_t _current = 0;
};

/// Finds effects by their upgraded names, and tracks and playlists by their own. What is missing is logged, and null.
class SoundClipsStorage {
public:
    /// "click_button" gives "ClickButton".
    static std::string UpgradeName(std::string_view name);

    void Describe(Fields& fields);
    void InitializeCache(AssetLibrary& assets);

    AudioClipRef GetClip(std::string_view name) const;
    AudioClipRef GetSfxClip(SfxSoundTypes effect) const { return GetClip(EnumName(effect)); }
    SoundtrackPlaylist* GetPlayList(std::string_view name);

private:
    void Cache(std::string key, const AudioClipRef& clip);

    std::vector<SoundtrackPlaylist> _playlists;
    std::string _playlistsPath;
    std::string _soundsPath;
    std::map<std::string, AudioClipRef, std::less<>> _cachedAudioClips;
};

}  // namespace tarvello
