#pragma once

#include "core/framework/AGameCommand.h"

namespace tarvello {

class Application;
class IPopupManager;
class Preferences;
struct ShowWindowSignal;
struct SignalGameInitialized;

/// Shows the loader, and on the first start waits until the user agreement is accepted.
class ApplicationInitCommand final : public AGameCommand {
public:
    static constexpr std::string_view UserAgreementFlagKey = "UserAgreementFlagKey";

    void Execute() override;

private:
    void OnAgreed();

    Inject<Application> jApplication{this};
    Inject<Preferences> jPreferences{this};
    Inject<IPopupManager> jPopupManager{this};
    Inject<ShowWindowSignal> jShowWindowSignal{this};
    Inject<SignalGameInitialized> jSignalGameInitialized{this};
};

}  // namespace tarvello
