#include "client/resources/BundleErrors.h"

#include "app/ApplicationSignals.h"
#include "client/localization/LocalizationUtils.h"
#include "net/errors/NetworkErrorPopup.h"
#include "ui/popups/IPopupManager.h"

namespace tarvello {

void BundleErrors::ShowNetworkErrorMessage(std::string_view failure, std::string_view bundle, int attempts) {
    std::string title = LocalizationUtils::Localize(fmt::format("BUNDLEERROR_{}_TITLE", failure));
    std::string message =
        LocalizationUtils::Localize(fmt::format("BUNDLEERROR_{}_TEXT", failure), std::string{bundle}, attempts);
    const Callback<> reload{this, &BundleErrors::OnReloadApplication};
    jPopupManager->Show(NetworkErrorPopupSettings{std::move(title), std::move(message), {}, reload});
}

void BundleErrors::OnReloadApplication() {
    jSignalReloadApplication->Dispatch();
}

}  // namespace tarvello
