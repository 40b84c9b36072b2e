/*
 * Carries out what the player asks for in the settings panel. `OnShown` sets the first state and
 * adds the listeners, which last while the panel is shown. A language change takes effect at once
 * and rebuilds the flags, while renaming and logging in or out wait for an answer before the view
 * changes.
 */
#include "ui/settings/SettingsPanelMediator.h"

#include "client/localization/LocalizationMLS.h"
#include "core/game/IBuildSettings.h"
#include "model/analytics/AnalyticsSignals.h"
#include "net/IServerCommunicator.h"
#include "net/login/LoginSignals.h"
#include "platform/values/Find.h"
#include "ui/settings/SettingsPanelContext.h"
#include "ui/settings/SettingsSignals.h"
#include "ui/widgets/ItemContainer.h"

namespace tarvello {

void SettingsPanelMediator::OnShown() {
    UpdateLanguage();
    View().SetSocialButtonState(jSecondarySocialNetworkCommunicator->IsUserAuthorized());

    View().HelpButtonClick.AddListener(WhileShown(), [this] { jSettingsPanelContext->ShowFaq(); });
    jSignalGameAuthorize->AddListener(WhileShown(), [this] { SocialAuth(*jSocialNetworkCommunicator); });
    jSignalSocialAuthorize->AddListener(WhileShown(), [this] { SocialAuth(*jSecondarySocialNetworkCommunicator); });
    jSignalOnNeedToRenameCity->AddListener(WhileShown(), this, &SettingsPanelMediator::OnCityNameRenamed);
    jSignalNeedToChangeLanguage->AddListener(WhileShown(), this, &SettingsPanelMediator::OnLanguageChanged);
}

void SettingsPanelMediator::UpdateLanguage() {
    const std::vector<std::string>& languages = jBuildSettings->AvailableLanguages;
    // Comes before the early return, so that no old flags remain when there is nothing to choose
    // from.
    View().LanguagesContainer().ClearCurrentItems();
    View().SetVisibleLanguagePanleObject(languages.size() > 1);
    if (languages.size() <= 1) return;

    for (const std::string& language : languages) {
        const auto* flag = FindBy(View().LanguageSprites(), &LanguageSpriteData::Language, language);
        // A language without a sprite is left out of the list.
        if (!flag) continue;

        auto& item = View().LanguagesContainer().AddItem<LanguageItemView>();
        item.UpdateItem(language, flag->Sprite);
        item.SetSelected(language == LocalizationMLS::Instance()->Language());
        // Bound to the item's lease because the list is rebuilt at each change: a listener that
        // outlasted it would answer twice once the pooled item is used again.
        item.SelectSignal.AddListener(item.Lease(), this, &SettingsPanelMediator::OnLanguageChanged);
    }
}

// Taken by value, because `UpdateLanguage` gives back the clicked item and may refill it with
// another code before the last dispatch here.
void SettingsPanelMediator::OnLanguageChanged(std::string language) {
    // Has to precede `UpdateLanguage`, which marks the flag of the language that is current by
    // then.
    LocalizationMLS::Instance()->ChangeLanguage(language);
    UpdateLanguage();
    View().UpdatePanel();
    jSignalOnSettingsLanguageChanged->Dispatch(language);
}

void SettingsPanelMediator::OnCityNameRenamed(const std::string& cityName) {
    // Copies the name, since the answer may come after the caller's string is gone. A refusal
    // changes nothing and sends no signal.
    const auto answered = [this, cityName](bool accepted) {
        if (!accepted) return;
        jSettingsPanelContext->SetCityName(cityName);
        View().UpdatePanel();
        // Sent after the model is changed, so listeners that read the city find the new name.
        jSignalOnCityNameChanged->Dispatch(cityName);
        jOnCityNameChangedOnServerSignal->Dispatch();
    };
    jServerCommunicator->RenameCity(cityName, jSettingsPanelContext->CityId(), {this, answered});
}

void SettingsPanelMediator::SocialAuth(ISocialNetworkCommunicator& network) {
    if (network.IsUserAuthorized()) {
        network.Logout(
            {this, [this](bool loggedOut, ISocialNetworkCommunicator&) { View().SetSocialButtonState(!loggedOut); }});
    } else {
        network.Authorize(
            {this, [this](const AuthorizeResult& result) { View().SetSocialButtonState(result.IsAuthorized); }});
    }
}

}  // namespace tarvello
