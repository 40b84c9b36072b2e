/*
 * Records which popup class the settings are for and starts with the shared OK text, which derived
 * settings may replace.
 */
#include "ui/popups/PopupSettings.h"

#include "client/localization/LocalizationMLS.h"

namespace tarvello {

BasePopupSettings::BasePopupSettings(TypeId popupType) {
    PopupType = popupType;
    ConfirmButtonText = LocalizationMLS::GetText("SHARED_BTN_OK");
}

}  // namespace tarvello
