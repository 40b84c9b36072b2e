#pragma once

#include "ui/popups/PopupSettings.h"

namespace tarvello {

/// The player has logged in on another device.
struct DualConnectionPopupSettings : BasePopupSettings {
    DualConnectionPopupSettings();
};

/// The server wants another version of the game.
struct UpgradeApplicationPopupSettings : BasePopupSettings {
    UpgradeApplicationPopupSettings();
};

}  // namespace tarvello
