/*
 * Changes the player's settings, restarts the game and reads them back through the settings, the
 * language and the mixer's volumes. Changes made after the restart show that the volumes also
 * follow at once.
 */
#include "client/localization/LocalizationMLS.h"
#include "core/game/IGameSettings.h"
#include "harness/PlayTest.h"
#include "platform/audio/AudioMixer.h"
#include "platform/audio/AudioSource.h"
#include "social/notifications/NotificationSignals.h"

namespace tarvello {
namespace {

using PlayerSettings = PlayTest;

TEST_F(PlayerSettings, TakeEffectAtOnceAndOutlastARestart) {
    const auto volume = [this](std::string_view parameter) { return Service<AudioMixer>().GetFloat(parameter); };
    StartGame();
    EXPECT_EQ(Find<AudioSource>("SoundSources").Group, "Music");

    int cancels = 0;
    const Scope test;
    Get<CancelAllPushNotificationSignal>().AddListener(test, [&] { ++cancels; });
    // Switching on first makes the next line a real change. One cancel for the pair shows that
    // switching on sends none.
    Get<IGameSettings>().SetPushNotificationsEnabled(true);
    Get<IGameSettings>().SetPushNotificationsEnabled(false);
    EXPECT_EQ(cancels, 1);

    Get<IGameSettings>().SetMusicEnabled(false);
    LocalizationMLS::Instance()->ChangeLanguage("ar");
    RestartGame();
    RunFor(1);
    EXPECT_EQ(LocalizationMLS::Instance()->Language(), "ar");
    EXPECT_FALSE(Get<IGameSettings>().IsPushNotificationsEnabled());
    // Music was switched off before the restart and stays at -80, while the untouched effects
    // stand at 0.
    EXPECT_EQ(volume("MusicVolume"), -80);
    EXPECT_EQ(volume("SoundFXVolume"), 0);

    Get<IGameSettings>().SetMusicEnabled(true);
    Get<IGameSettings>().SetEffectsEnabled(false);
    RunFor(1);
    // Music that is on rests at -6, not at 0 like the effects.
    EXPECT_EQ(volume("MusicVolume"), -6);
    EXPECT_EQ(volume("SoundFXVolume"), -80);
}

}  // namespace
}  // namespace tarvello
