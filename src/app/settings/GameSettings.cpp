/*
 * Loads the player's three switches when the object is constructed and applies each to what it
 * controls: two sound channels and the push notifications. Every setter then takes the same path:
 * change the field, store the whole record, apply the switch.
 */
#include "app/settings/GameSettings.h"

#include "client/sound/ISoundManager.h"
#include "core/game/IGamePrefs.h"
#include "platform/json/Fields.h"
#include "social/notifications/NotificationSignals.h"

namespace tarvello {

void GameSettings::ToggleSettings::Describe(Fields& fields) {
    fields("IsMusicEnabled", IsMusicEnabled)("IsEffectsEnabled", IsEffectsEnabled);
    fields("IsPushNotificationsEnabled", IsPushNotificationsEnabled);
}

void GameSettings::PostConstruct() {
    _toggleSettings = jGamePrefs->GetObject<ToggleSettings>(GameSettingsKey);
    SwitchMusic(IsMusicEnabled());
    SwitchEffects(IsEffectsEnabled());
    SwitchPushes(IsPushNotificationsEnabled());
}

void GameSettings::SetMusicEnabled(bool enabled) {
    _toggleSettings.IsMusicEnabled = enabled;
    SaveSettings();
    SwitchMusic(enabled);
}

void GameSettings::SetEffectsEnabled(bool enabled) {
    _toggleSettings.IsEffectsEnabled = enabled;
    SaveSettings();
    SwitchEffects(enabled);
}

void GameSettings::SetPushNotificationsEnabled(bool enabled) {
    _toggleSettings.IsPushNotificationsEnabled = enabled;
    SaveSettings();
    SwitchPushes(enabled);
}

void GameSettings::SaveSettings() {
    // One changed switch writes all three, so `_toggleSettings` must be loaded before a setter
    // runs, or the defaults would replace the stored values.
    jGamePrefs->SetObject(GameSettingsKey, _toggleSettings);
    jGamePrefs->Save();
}

void GameSettings::SwitchMusic(bool isOn) {
    jSoundManager->SetChannelActive(isOn, SoundChannel::Music);
}

void GameSettings::SwitchEffects(bool isOn) {
    jSoundManager->SetChannelActive(isOn, SoundChannel::SoundFX);
}

void GameSettings::SwitchPushes(bool isOn) {
    // Only switching off has an effect. Switching on brings back none of the cancelled
    // notifications, and a stored `false` cancels again at each construction.
    if (!isOn) jCancelAllPushNotificationSignal->Dispatch();
}

}  // namespace tarvello
