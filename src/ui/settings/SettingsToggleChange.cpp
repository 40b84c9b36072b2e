/*
 * Binds a toggle to one switch of the game settings. InitToggle stores the kind, shows the current
 * setting and then listens for changes, which Write sends back to the same setting.
 */
#include "ui/settings/SettingsToggleChange.h"

#include "core/game/IGameSettings.h"
#include "platform/canvas/controls/Toggle.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(SettingsToggleChange);

void SettingsToggleChange::InitToggle(SettingsToggleType type) {
    // Set first, because Read chooses the setting by it.
    _settingsToggleType = type;
    auto& toggle = GetNode().Require<Toggle>();
    // Silent, so that showing the stored value isn't taken for a change by the player.
    toggle.SetOnSilently(Read());
    toggle.OnValueChanged.AddUniqueListener(this, &SettingsToggleChange::Write);
}

bool SettingsToggleChange::Read() const {
    switch (_settingsToggleType) {
        case SettingsToggleType::Music: return jGameSettings->IsMusicEnabled();
        case SettingsToggleType::Effects: return jGameSettings->IsEffectsEnabled();
        case SettingsToggleType::Notifications: return jGameSettings->IsPushNotificationsEnabled();
    }
    // Reached only with a value outside the enum.
    return false;
}

void SettingsToggleChange::Write(bool on) {
    switch (_settingsToggleType) {
        case SettingsToggleType::Music: return jGameSettings->SetMusicEnabled(on);
        case SettingsToggleType::Effects: return jGameSettings->SetEffectsEnabled(on);
        case SettingsToggleType::Notifications: return jGameSettings->SetPushNotificationsEnabled(on);
    }
}

}  // namespace tarvello
