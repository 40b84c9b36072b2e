/*
 * Shows the popup that offers a reload, with given texts or with the general error, and sends the
 * reload signal once the player accepts.
 */
#include "ui/errors/ReloadOffer.h"

#include "client/localization/LocalizationMLS.h"
#include "core/game/ApplicationSignals.h"
#include "net/cache/ILocalDataManager.h"
#include "platform/log/Log.h"
#include "ui/errors/NetworkErrorPopup.h"
#include "ui/popups/IPopupManager.h"

namespace tarvello {

void ReloadOffer::Show() {
    // Only this overload clears the data; whoever calls the other one with its own texts has to do
    // so itself.
    jLocalDataManager->ClearData();
    Show(LocalizationMLS::GetText("ERRORRESTARTPOPUP_LABEL_ERROR"), "Localization/SERVERERROR_TEXT_POPUP", {});
}

Routine ReloadOffer::ShowIfFailed(Routine work) {
    try {
        // An exception from the work surfaces here and goes no further: it is logged and becomes
        // the popup.
        co_await work;
    } catch (const std::exception& error) {
        Log::Write(LogLevel::Exception, error.what());
        Show();
    }
}

void ReloadOffer::Show(std::string title, std::string message, Callback<> tryResend) {
    const Callback<> reload{this, [this] { jSignalReloadApplication->Dispatch(); }};
    jPopupManager->Show(NetworkErrorPopupSettings{std::move(title), std::move(message), std::move(tryResend), reload});
}

}  // namespace tarvello
