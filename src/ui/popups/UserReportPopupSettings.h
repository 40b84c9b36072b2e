#pragma once

#include "ui/popups/PopupSettings.h"

namespace tarvello {

class UserReportPopupView;

/// Lets the player tell the developers what went wrong.
struct UserReportPopupSettings : IPopupSettings {
    UserReportPopupSettings() { PopupType = TypeId::Of<UserReportPopupView>(); }
};

}  // namespace tarvello
