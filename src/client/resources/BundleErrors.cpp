#include "client/resources/BundleErrors.h"

#include "app/ApplicationSignals.h"
#include "net/errors/NetworkErrorPopup.h"
#include "ui/popups/IPopupManager.h"

namespace tarvello {

void BundleErrors::ShowNetworkErrorMessage(std::string title, std::string message) {
    const Callback<> reload{this, &BundleErrors::OnReloadApplication};
    jPopupManager->Show(NetworkErrorPopupSettings{std::move(title), std::move(message), {}, reload});
}

void BundleErrors::OnReloadApplication() {
    jSignalReloadApplication->Dispatch();
}

}  // namespace tarvello
