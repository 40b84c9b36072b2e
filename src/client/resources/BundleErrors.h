#pragma once

#include <string_view>

#include "platform/inject/Inject.h"

namespace tarvello {

class IReloadOffer;

/// Tells the player that the art cannot be loaded, in a popup whose only way out is a reload.
class BundleErrors final : public Injectable {
public:
    /// The failure names two terms, BUNDLEERROR_failure_TITLE and _TEXT. The text may tell of the bundle and attempts.
    void ShowNetworkErrorMessage(std::string_view failure, std::string_view bundle = {}, int attempts = 0);

private:
    Inject<IReloadOffer> jReloadOffer{this};
};

}  // namespace tarvello
