/*
 * Hands an address to the platform's opener and, if that reports a failure, shows an information
 * popup whose message contains the reported place.
 */
#include "ui/popups/PageOpener.h"

#include "client/localization/LocalizationUtils.h"
#include "platform/engine/AddressOpener.h"
#include "ui/popups/IPopupManager.h"
#include "ui/popups/StandardPopupSettings.h"

namespace tarvello {

void PageOpener::Open(const std::string& address) {
    // The outcome arrives only through the callback, so callers of `Open` are not told whether it
    // worked.
    jAddressOpener->Open(address, {this, &PageOpener::OnFailed});
}

void PageOpener::OnFailed(const std::string& place) {
    jPopupManager->Show(InfoPopupSettings{LocalizationUtils::Localize("PAGE_NOT_OPENED_TITLE"),
                                          LocalizationUtils::Localize("PAGE_NOT_OPENED_MESSAGE", place)});
}

}  // namespace tarvello
