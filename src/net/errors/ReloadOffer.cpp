/*
 * Fills in the network error popup, whose reload callback dispatches the application's reload
 * signal.
 */
#include "net/errors/ReloadOffer.h"

#include "client/localization/LocalizationMLS.h"
#include "core/game/ApplicationSignals.h"
#include "net/errors/NetworkErrorPopup.h"
#include "ui/popups/IPopupManager.h"

namespace tarvello {

void ReloadOffer::Show() {
    // The title is looked up here, while the message is passed on as a term.
    Show(LocalizationMLS::GetText("ERRORRESTARTPOPUP_LABEL_ERROR"), "Localization/SERVERERROR_TEXT_POPUP");
}

void ReloadOffer::Show(std::string title, std::string message, Callback<> tryResend) {
    const Callback<> reload{this, [this] { jSignalReloadApplication->Dispatch(); }};
    jPopupManager->Show(NetworkErrorPopupSettings{std::move(title), std::move(message), std::move(tryResend), reload});
}

}  // namespace tarvello
