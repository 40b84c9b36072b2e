#pragma once

#include <string>

#include "core/values/ModelIds.h"
#include "net/login/ISocialNetworkCommunicator.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class Application;
class IAssetBundleManager;
class IDebug;
class IGamePrefs;
class IHardTutorial;
class IHintTutorial;
class IKivoAnalytics;
class ILocalDataManager;
class IResourcesPolicy;
class IServerCommunicator;
class IUnlockSectorService;
class Preferences;
struct SignalReloadApplication;

/// What the debug console can do to a running game. A grant takes effect here only once the server has made it, and an
/// amount that is not positive is refused with a warning.
class DebugConsoleCommands final : public Injectable {
public:
    void AddHardCurrency(int amount);
    void AddGoldCurrency(int amount);
    void AddExperience(int amount);

    /// Adds whole levels' experience, whatever has been gathered within this one.
    void AddLevel(int levels);
    void AddProduct(Id_Product product, int amount);

    /// Has the server give what all the locked land costs, and buys it.
    void UnlockAll();
    void SkipHardTutorial();

    // These end in a reload.
    void RestartGame();
    void SkipHintTutorials();
    void ResetProfile();
    void SetDeviceId(std::string_view id);
    void SetCustomServer(const std::string& address);
    void ClearLocalData();
    void ClearAssetBundlesCache();
    void ClearAllAndReset();
    void TotalResetAndRestart() { ClearAllAndReset(); }

    void SocialLogout();
    void SetTimescale(float scale);
    void SetLocalization(std::string code);
    void SetFrameRate(int fps);

private:
    bool IsPositive(int number, std::string_view what) const;
    void GrantExperience(int amount, std::string reason);

    Inject<SignalReloadApplication> jSignalReloadApplication{this};
    Inject<IGamePrefs> jGamePrefs{this};
    Inject<IResourcesPolicy> jResourcesPolicy{this};
    Inject<IAssetBundleManager> jAssetBundleManager{this};
    Inject<IDebug> jDebug{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<IKivoAnalytics> jKivoAnalytics{this};
    Inject<IHardTutorial> jHardTutorial{this};
    Inject<IHintTutorial> jHintTutorial{this};
    Inject<ILocalDataManager> jLocalDataManager{this};
    Inject<ISocialNetworkCommunicator> jFacebookSocialNetworkCommunicator{this,
                                                                          SocialNetworkCommunicatorTypes::Secondary};
    Inject<IUnlockSectorService> jUnlockSectorService{this};
    Inject<Preferences> jPreferences{this};
    Inject<Application> jApplication{this};
};

}  // namespace tarvello
