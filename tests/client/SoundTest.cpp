/*
 * Tests the sound manager on a real scene and mixer: clips, callbacks, solos, playlists and
 * channel volume. Each test starts sounds through the manager, lets time run, and compares the
 * names of the clips that can then be heard. Effects are asked for by names such as "Rain", while
 * clips have their own, such as "rain".
 */
#include "app/Launch.h"
#include "client/sound/PlaylistPlayer.h"
#include "client/sound/SoundManager.h"
#include "client/sound/SoundSettings.h"
#include "core/framework/SettingsLibrary.h"
#include "platform/audio/AudioMixer.h"
#include "platform/audio/AudioSource.h"
#include "platform/context/Context.h"
#include "support/Driver.h"

namespace tarvello {
namespace {

using enum SoundChannel;
using testing::ElementsAre;
using testing::IsEmpty;

class Sound : public DriverTest {
protected:
    Sound() { Reload(); }

    // Loads a new scene with its own bindings. _sounds and _clips point into that scene's
    // injector, so both are fetched again here, and older copies must not be used afterwards.
    void Reload() {
        Load([this](Scene& scene) {
            Injector& binder = Context::AddTo(scene).Binder();
            binder.BindFilledValue<SoundSettings>(SettingsOf(GetEngine()).Load<SoundSettings>("SoundSettings"));
            binder.BindShared<ISoundManager, SoundManager>();
            binder.BindFresh<PlaylistPlayer>();
            _sounds = &binder.Get<ISoundManager>();
            _clips = &binder.Get<SoundSettings>().SoundClipsStorage;
        });
    }

    std::vector<std::string> Audible() {
        std::vector<std::string> names;
        for (const AudioSource* source : Root().GetAllInChildren<AudioSource>()) {
            // A muted source goes on playing, so both conditions are needed to tell what can be
            // heard.
            if (source->IsPlaying() && !source->Mute) names.push_back(source->Clip->Name);
        }
        return names;
    }

    float MusicVolume() { return *Service<AudioMixer>().GetFloat("MusicVolume"); }

    ISoundManager* _sounds = nullptr;
    SoundClipsStorage* _clips = nullptr;
    Scope _test;
};

TEST_F(Sound, EveryEffectAndTrackHasAClip) {
    for (const SfxSoundTypes effect : EnumValues<SfxSoundTypes>())
        EXPECT_TRUE(_clips->GetSfxClip(effect)) << EnumName(effect);
    for (const std::string& track : _clips->GetPlayList("GameScenePlaylist")->TrackNamesList) {
        EXPECT_TRUE(_clips->GetClip(track)) << track;
    }
    // This is the clip's name, not the effect's, so Play finds nothing and returns null.
    EXPECT_EQ(_sounds->Play("click_button"), nullptr);
}

TEST_F(Sound, ASourceReusedByItsCallbackOutlivesTheFirstClip) {
    SoundSource* second = nullptr;
    // Runs when the click ends and starts the rain from inside the callback, while the manager is
    // still dealing with the first clip.
    const auto playNext = [&](const std::string& name) {
        EXPECT_EQ(name, "ClickButton");
        second = _sounds->Play(SfxSoundTypes::Rain, SoundFX, true);
    };
    SoundSource* first = _sounds->Play(SfxSoundTypes::ClickButton, SoundFX, false, {_test, playNext});

    _sounds->Stop("ClickButton", SoundFX);
    EXPECT_EQ(second, nullptr) << "only the clip's own name stops it";
    _sounds->Stop("click_button", SoundFX);
    // The source was free for reuse by the time of the callback. Whatever ends the first clip must
    // not then stop the rain, which is checked two seconds later.
    EXPECT_EQ(second, first);
    RunFor(2);
    EXPECT_THAT(Audible(), ElementsAre("rain"));
}

TEST_F(Sound, ASoloMutesTheRestOfItsChannel) {
    _sounds->Play("Rain", Music, true);
    _sounds->PlaySolo("Email", Music, true);
    // Started after the solo, yet muted like the sound that was there before it.
    _sounds->Play("Fishery", Music, true);
    RunFor(2);
    EXPECT_THAT(Audible(), ElementsAre("email"));

    _sounds->StopSolo("email", Music);
    RunFor(2);
    // Both had kept playing in silence, so they are heard again without a new Play.
    EXPECT_THAT(Audible(), ElementsAre("rain", "fishery"));
}

TEST_F(Sound, OnlyATrackThatEndsByItselfStartsTheNext) {
    _sounds->PlayPlaylist("GameScenePlaylist", false);
    // The second call cuts off the track begun by the first. That must not count as a track's end,
    // or the next one would be playing.
    _sounds->PlayPlaylist("GameScenePlaylist", false);
    RunFor(2);
    // A pause as long as the whole track must not use up any of it.
    Pause(_clips->GetClip("morning_walk")->Length);
    EXPECT_THAT(Audible(), ElementsAre("morning_walk")) << "it stands still while the game is away";

    RunFor(_clips->GetClip("morning_walk")->Length, 0.25);
    EXPECT_THAT(Audible(), ElementsAre("harbour_waltz"));

    _sounds->StopPlaylist();
    RunFor(2);
    EXPECT_THAT(Audible(), IsEmpty());
}

TEST_F(Sound, ATrackWithoutAClipIsPassedOver) {
    // A reference into the storage that the manager plays from, so assigning to it changes the
    // playlist itself.
    std::vector<std::string>& tracks = _clips->GetPlayList("GameScenePlaylist")->TrackNamesList;
    tracks = {"lost", "gone", "harbour_waltz"};
    _sounds->PlayPlaylist("GameScenePlaylist", false);
    RunFor(2);
    EXPECT_THAT(Audible(), ElementsAre("harbour_waltz"));
    tracks = {"lost", "gone"};
    // No expectation follows: with no playable track at all, the call just has to return instead
    // of searching for ever.
    _sounds->PlayPlaylist("GameScenePlaylist", true);
}

TEST_F(Sound, AChannelSwitchedOffBeforeAReloadComesBackToItsOldVolume) {
    const float usual = MusicVolume();
    _sounds->SetChannelActive(false, Music);
    RunFor(1);
    // Switching off takes the mixer to -80. After the reload a new manager has to restore the
    // usual volume, not take -80 for it.
    EXPECT_EQ(MusicVolume(), -80);

    Reload();
    _sounds->SetChannelActive(true, Music);
    RunFor(1);
    EXPECT_EQ(MusicVolume(), usual);
}

}  // namespace
}  // namespace tarvello
