/*
 * Turns two asset folders into a lookup from name to clip, and serves the playlists read from the
 * settings. Describe must fill in the paths before InitializeCache walks them. Sounds and tracks
 * share one map, so their keys compete. Each playlist carries its own position, which GetNext and
 * GetRandomNext move.
 */
#include "client/sound/SoundClipsStorage.h"

#include "platform/assets/AssetLibrary.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "platform/reactive/Random.h"
#include "platform/values/Find.h"
#include "platform/values/Text.h"
#include "platform/values/Utf8.h"

namespace tarvello {

namespace {

constexpr std::string_view Separators = "_ ";
constexpr std::string_view ResourcesPrefix = "Assets/Resources/";

std::vector<AudioClipRef> ClipsAt(AssetLibrary& assets, std::string_view path) {
    // The library gets the path below the prefix: "Assets/Resources/Sounds" becomes "Sounds".
    if (path.starts_with(ResourcesPrefix)) path.remove_prefix(ResourcesPrefix.size());
    return assets.ClipsIn(path);
}

}  // namespace

void SoundtrackPlaylist::Describe(Fields& fields) {
    fields("Name", Name)("TrackNamesList", TrackNamesList);
}

std::string SoundtrackPlaylist::GetNext() {
    // Wraps round: with three tracks, 0, 1, 2 and then 0 again. An empty list stays at 0, where
    // TrackAt gives an empty name.
    _current = _current + 1 < TrackNamesList.size() ? _current + 1 : 0;
    return TrackAt(_current);
}

std::string SoundtrackPlaylist::GetRandomNext() {
    _current = Random::Range(0, static_cast<int>(TrackNamesList.size()));
    return TrackAt(_current);
}

std::string SoundtrackPlaylist::TrackAt(size_t index) const {
    return index < TrackNamesList.size() ? TrackNamesList[index] : "";
}

std::string SoundClipsStorage::UpgradeName(std::string_view name) {
    std::string upgraded;
    for (const std::string& word : SplitWords(name, Separators)) {
        std::string_view rest = word;
        // Takes a whole UTF-8 character, not a byte, and leaves the rest of the word as it is:
        // "ingredient_taken_01" gives "IngredientTaken01".
        Utf8::Append(upgraded, Utf8::ToUpper(Utf8::TakeFirst(rest)));
        upgraded += rest;
    }
    return upgraded;
}

void SoundClipsStorage::Describe(Fields& fields) {
    fields("Playlists", _playlists)("PlaylistsPath", _playlistsPath)("SoundsPath", _soundsPath);
}

void SoundClipsStorage::InitializeCache(AssetLibrary& assets) {
    for (const AudioClipRef& clip : ClipsAt(assets, _soundsPath)) Cache(UpgradeName(clip->Name), clip);
    for (const AudioClipRef& clip : ClipsAt(assets, _playlistsPath)) Cache(clip->Name, clip);
}

void SoundClipsStorage::Cache(std::string key, const AudioClipRef& clip) {
    // The first clip under a key wins. Sounds are cached before tracks, so a track named like an
    // upgraded sound is left out with a warning.
    if (_cachedAudioClips.try_emplace(std::move(key), clip).second) return;
    Log::Warning("[Sound] AudioClip {} is already contained in cached audio clips list.", clip->Name);
}

AudioClipRef SoundClipsStorage::GetClip(std::string_view name) const {
    if (const auto found = _cachedAudioClips.find(name); found != _cachedAudioClips.end()) return found->second;
    Log::Info("[Sound] AudioClip: {} not found in cached audio clips list.", name);
    return nullptr;
}

// The result points into _playlists, so it holds only while that vector is left as it is.
SoundtrackPlaylist* SoundClipsStorage::GetPlayList(std::string_view name) {
    if (SoundtrackPlaylist* found = FindBy(_playlists, &SoundtrackPlaylist::Name, name)) return found;
    Log::Error("[Sound] There is no such playlist {}", name);
    return nullptr;
}

}  // namespace tarvello
