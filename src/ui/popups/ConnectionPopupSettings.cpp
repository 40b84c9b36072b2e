/*
 * Fills in the localized texts of two connection popups when their settings are constructed, so
 * that a caller only has to create and show them.
 */
#include "ui/popups/ConnectionPopupSettings.h"

#include "client/localization/LocalizationMLS.h"

namespace tarvello {

class InfoPopup;

DualConnectionPopupSettings::DualConnectionPopupSettings() {
    Title = LocalizationMLS::GetText("DUALCONNPOPUP_LABEL_DUAL_CONNECTION");
    Message = LocalizationMLS::GetText("DUALCONNPOPUP_MSG_DUAL_CONNECTION");
    ConfirmButtonText = LocalizationMLS::GetText("DUALCONNPOPUP_BTN_RELOAD_GAME");
    LeadsToReload = true;
}

// The base constructor has already set the shared OK text, which the body replaces with the update
// label.
UpgradeApplicationPopupSettings::UpgradeApplicationPopupSettings() : BasePopupSettings(TypeId::Of<InfoPopup>()) {
    Title = LocalizationMLS::GetText("UPGRADEPOPUP_LABEL_UPDATE_AVAILABLE");
    Message = LocalizationMLS::GetText("UPGRADEPOPUP_TEXT_DESCRIPTION");
    ConfirmButtonText = LocalizationMLS::GetText("UPGRADEPOPUP_BTN_UPDATE");
}

}  // namespace tarvello
