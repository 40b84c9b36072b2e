/*
 * Holds three on/off switches in memory, so that the getters answer without touching the
 * preferences, while the setters save and apply each change.
 */
#pragma once

#include "core/game/IGameSettings.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class Fields;
class IGamePrefs;
class ISoundManager;
struct CancelAllPushNotificationSignal;

/// Keeps the switches as one record of the account's preferences, and applies them when it is made.
class GameSettings final : public Injectable, public IGameSettings {
public:
    static constexpr std::string_view GameSettingsKey = "PlayerGameSettings";

    // The record that is stored under GameSettingsKey. Describe lists its fields by name, so a new
    // switch must be added there too, or it would not be among them.
    struct ToggleSettings {
        void Describe(Fields& fields);

        // All three begin as on, so a record that nothing has filled leaves sound and
        // notifications enabled.
        bool IsMusicEnabled = true;
        bool IsEffectsEnabled = true;
        bool IsPushNotificationsEnabled = true;
    };

    bool IsMusicEnabled() const override { return _toggleSettings.IsMusicEnabled; }
    void SetMusicEnabled(bool enabled) override;
    bool IsEffectsEnabled() const override { return _toggleSettings.IsEffectsEnabled; }
    void SetEffectsEnabled(bool enabled) override;
    bool IsPushNotificationsEnabled() const override { return _toggleSettings.IsPushNotificationsEnabled; }
    void SetPushNotificationsEnabled(bool enabled) override;

private:
    void PostConstruct() override;

    void SaveSettings();
    void SwitchMusic(bool isOn);
    void SwitchEffects(bool isOn);
    void SwitchPushes(bool isOn);

    Inject<IGamePrefs> jGamePrefs{this};
    Inject<ISoundManager> jSoundManager{this};
    Inject<CancelAllPushNotificationSignal> jCancelAllPushNotificationSignal{this};

    ToggleSettings _toggleSettings;
};

}  // namespace tarvello
