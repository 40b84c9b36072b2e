#pragma once

#include <string>

#include "platform/inject/Inject.h"

namespace tarvello {

class IPopupManager;
struct SignalReloadApplication;

/// Tells the player that the art cannot be loaded, in a popup whose only way out is a reload.
class BundleErrors final : public Injectable {
public:
    static constexpr const char* ContentTitle = "Asset Bundles Error";

    void ShowNetworkErrorMessage(std::string title, std::string message);

private:
    void OnReloadApplication();

    Inject<IPopupManager> jPopupManager{this};
    Inject<SignalReloadApplication> jSignalReloadApplication{this};
};

}  // namespace tarvello
