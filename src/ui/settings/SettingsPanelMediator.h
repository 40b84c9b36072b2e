/*
 * Links the settings view with the language, city and login services. `OnShown` is the way in, and
 * the other methods run from it or from the signals it listens to. Of the injected signals, those
 * to authorize, rename and change the language come in as requests, and the remaining three go out
 * once a change is made.
 */
#pragma once

#include "net/login/ISocialNetworkCommunicator.h"
#include "ui/framework/UIMediator.h"
#include "ui/settings/SettingsPanelView.h"

namespace tarvello {

// Declared only, as the header merely names these types; the source file includes what it uses.
class IServerCommunicator;
struct IBuildSettings;
struct OnCityNameChangedOnServerSignal;
struct SignalNeedToChangeLanguage;
struct SignalOnCityNameChanged;
struct SignalOnNeedToRenameCity;
struct SignalOnSettingsLanguageChanged;

/// While the settings are shown, it changes the language, renames the city and logs in and out.
class SettingsPanelMediator final : public UIMediator<SettingsPanelView> {
private:
    void OnShown() override;

    // Rebuilds all the flags, on showing and after each change.
    void UpdateLanguage();
    void OnLanguageChanged(std::string language);
    void OnCityNameRenamed(const std::string& cityName);
    // The same request logs in or out, depending on the network's present state.
    void SocialAuth(ISocialNetworkCommunicator& network);

    Inject<SettingsPanelContext> jSettingsPanelContext{this};
    Inject<IBuildSettings> jBuildSettings{this};
    Inject<IServerCommunicator> jServerCommunicator{this};
    // Both networks share one interface, so the key is what tells them apart.
    Inject<ISocialNetworkCommunicator> jSocialNetworkCommunicator{this, SocialNetworkCommunicatorTypes::Primary};
    Inject<ISocialNetworkCommunicator> jSecondarySocialNetworkCommunicator{this,
                                                                           SocialNetworkCommunicatorTypes::Secondary};
    Inject<SignalGameAuthorize> jSignalGameAuthorize{this};
    Inject<SignalSocialAuthorize> jSignalSocialAuthorize{this};
    Inject<SignalOnNeedToRenameCity> jSignalOnNeedToRenameCity{this};
    Inject<SignalOnCityNameChanged> jSignalOnCityNameChanged{this};
    Inject<OnCityNameChangedOnServerSignal> jOnCityNameChangedOnServerSignal{this};
    Inject<SignalNeedToChangeLanguage> jSignalNeedToChangeLanguage{this};
    Inject<SignalOnSettingsLanguageChanged> jSignalOnSettingsLanguageChanged{this};
};

}  // namespace tarvello
