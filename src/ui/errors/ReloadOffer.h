/*
 * Puts the offer to reload behind an interface, so that callers need to know neither the popup nor
 * the signal.
 */
#pragma once

#include "core/game/IReloadOffer.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class ILocalDataManager;
class IPopupManager;
struct SignalReloadApplication;

class ReloadOffer final : public IReloadOffer, public Injectable {
public:
    void Show() override;
    Routine ShowIfFailed(Routine work) override;
    void Show(std::string title, std::string message, Callback<> tryResend) override;

private:
    // Needed only for the general error, which drops the local data first.
    Inject<ILocalDataManager> jLocalDataManager{this};
    Inject<IPopupManager> jPopupManager{this};
    Inject<SignalReloadApplication> jSignalReloadApplication{this};
};

}  // namespace tarvello
