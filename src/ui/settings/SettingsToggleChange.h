#pragma once

#include "platform/context/View.h"

namespace tarvello {

class IGameSettings;

enum class SettingsToggleType { Music, Effects, Notifications };

/// Ties the toggle on its node to one of the player's switches.
class SettingsToggleChange final : public View {
public:
    void InitToggle(SettingsToggleType type);

private:
    bool Read() const;
    void Write(bool on);

    Inject<IGameSettings> jGameSettings{this};

    SettingsToggleType _settingsToggleType = SettingsToggleType::Music;
};

}  // namespace tarvello
