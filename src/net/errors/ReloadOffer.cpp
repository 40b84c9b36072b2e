#include "net/errors/ReloadOffer.h"

#include "app/ApplicationSignals.h"
#include "client/localization/LocalizationMLS.h"
#include "net/errors/NetworkErrorPopup.h"
#include "ui/popups/IPopupManager.h"

namespace tarvello {

void ReloadOffer::Show() {
    const Callback<> reload{this, [this] { jSignalReloadApplication->Dispatch(); }};
    jPopupManager->Show(NetworkErrorPopupSettings{
        LocalizationMLS::GetText("ERRORRESTARTPOPUP_LABEL_ERROR"), "Localization/SERVERERROR_TEXT_POPUP", {}, reload});
}

}  // namespace tarvello
