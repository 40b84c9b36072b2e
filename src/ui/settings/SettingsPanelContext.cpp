/*
 * Supplies the settings panel with texts about the city, player and build, and opens its help and
 * support pages. It keeps no copies: each call asks the injected objects, so a new city name or
 * language counts from the next call on.
 */
#include "ui/settings/SettingsPanelContext.h"

#include <algorithm>

#include "client/localization/LocalizationUtils.h"
#include "core/game/IBuildSettings.h"
#include "model/city/IUserCity.h"
#include "model/player/IPlayerProfile.h"
#include "net/NetworkSettings.h"
#include "ui/popups/IPopupManager.h"
#include "ui/popups/PageOpener.h"
#include "ui/popups/UserReportPopupSettings.h"

namespace tarvello {

const std::string& SettingsPanelContext::CityName() const {
    return jPlayerProfile->UserCity->CityName;
}

void SettingsPanelContext::SetCityName(std::string name) {
    // Changes the local model only; `SettingsPanelMediator` calls it after the server has accepted
    // the name.
    jPlayerProfile->UserCity->CityName = std::move(name);
}

Id_IUserCity SettingsPanelContext::CityId() const {
    return jPlayerProfile->UserCity->Id;
}

std::string SettingsPanelContext::BuildVersion() const {
    // Joined without a separator, so one of the parts has to bring its own.
    return jBuildSettings->BuildVersion + jNetworkSettings->ServerVersion();
}

std::string SettingsPanelContext::PlayerProfileId() const {
    return jPlayerProfile->Id.ToString();
}

std::string SettingsPanelContext::BuildText() const {
    return LocalizationUtils::Localize("SETTINGS_GAME_VERSION", BuildVersion(), PlayerProfileId());
}

bool SettingsPanelContext::ContainsLanguage(std::string_view code) const {
    return std::ranges::count(jBuildSettings->AvailableLanguages, code) > 0;
}

void SettingsPanelContext::ShowFaq() const {
    // The help address is a pattern, filled in with the current language's code.
    jPageOpener->Open(LocalizationUtils::SafeFormat(jBuildSettings->HelpUrl, LocalizationMLS::Instance()->Language()));
}

void SettingsPanelContext::WriteToSupport() const {
    if (jBuildSettings->SupportAddress.empty()) return jPopupManager->Show(UserReportPopupSettings{});
    // The player's id is put into the body so that the mail can be matched to a profile.
    jPageOpener->Open(fmt::format("mailto:{}?subject=Subject&body=Describe your problem here. Your user id: {}",
                                  jBuildSettings->SupportAddress, PlayerProfileId()));
}

}  // namespace tarvello
