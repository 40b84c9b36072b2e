/*
 * Builds both localization keys from the failure, so "LIST" gives BUNDLEERROR_LIST_TITLE and
 * BUNDLEERROR_LIST_TEXT, and shows them in the reload offer.
 */
#include "client/resources/BundleErrors.h"

#include "client/localization/LocalizationUtils.h"
#include "core/game/IReloadOffer.h"

namespace tarvello {

void BundleErrors::ShowNetworkErrorMessage(std::string_view failure, std::string_view bundle, int attempts) {
    jReloadOffer->Show(
        LocalizationUtils::Localize(fmt::format("BUNDLEERROR_{}_TITLE", failure)),
        LocalizationUtils::Localize(fmt::format("BUNDLEERROR_{}_TEXT", failure), std::string{bundle}, attempts));
}

}  // namespace tarvello
