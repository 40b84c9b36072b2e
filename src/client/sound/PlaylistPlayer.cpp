/*
 * Keeps music going by chaining tracks: a started track gets a PlayedOut callback, which picks and
 * starts the next. A stopped source doesn't call PlayedOut, so Stop breaks the chain without a
 * flag here.
 */
#include "client/sound/PlaylistPlayer.h"

#include "client/sound/ISoundManager.h"
#include "client/sound/SoundSettings.h"
#include "client/sound/SoundSource.h"

namespace tarvello {

void PlaylistPlayer::Play(std::string_view playlistName, bool shuffle) {
    Stop();
    _shuffle = shuffle;
    _currentPlaylist = jSoundSettings->SoundClipsStorage.GetPlayList(playlistName);
    if (_currentPlaylist) PlayTrack(shuffle ? _currentPlaylist->GetRandomNext() : _currentPlaylist->GetFirst());
}

void PlaylistPlayer::Stop() {
    jSoundManager->Stop(_currentTrackName, SoundChannel::Music);
}

void PlaylistPlayer::PlayTrack(std::string name) {
    _currentTrackName = std::move(name);
    SoundSource* source = jSoundManager->Play(_currentTrackName, SoundChannel::Music);
    // With three tracks, at most three more are tried, so a list without a playable clip ends in
    // silence instead of looping for ever. The search goes in list order even when shuffling.
    for (size_t others = _currentPlaylist->TrackNamesList.size(); !source && others > 0; --others) {
        _currentTrackName = _currentPlaylist->GetNext();
        source = jSoundManager->Play(_currentTrackName, SoundChannel::Music);
    }
    if (source) source->PlayedOut = {this, &PlaylistPlayer::OnTrackFinished};
}

void PlaylistPlayer::OnTrackFinished() {
    PlayTrack(_shuffle ? _currentPlaylist->GetRandomNext() : _currentPlaylist->GetNext());
}

}  // namespace tarvello
