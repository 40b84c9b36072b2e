#pragma once

#include <string>

#include "platform/inject/Inject.h"

namespace tarvello {

class IAddressOpener;
class IPopupManager;

/// Shows pages outside the game. Where that cannot be done, a popup tells the player the address.
class PageOpener final : public Injectable {
public:
    void Open(const std::string& address);

private:
    void OnFailed(const std::string& place);

    Inject<IAddressOpener> jAddressOpener{this};
    Inject<IPopupManager> jPopupManager{this};
};

}  // namespace tarvello
