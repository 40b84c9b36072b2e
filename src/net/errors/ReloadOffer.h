#pragma once

#include "platform/inject/Inject.h"

namespace tarvello {

class IPopupManager;
struct SignalReloadApplication;

/// For when the game finds that its city is no longer the server's: says so, and offers to load it again.
class ReloadOffer final : public Injectable {
public:
    void Show();

private:
    Inject<IPopupManager> jPopupManager{this};
    Inject<SignalReloadApplication> jSignalReloadApplication{this};
};

}  // namespace tarvello
