/*
 * Turns the build settings as their file has them into the IBuildSettings the game uses. Describe
 * ties the file's keys to members: those that need converting have members of their own, the rest
 * go straight into a plain IBuildSettings. ConvertToBuildSettings copies that plain part and fills
 * in the versions, language codes and legal links.
 */
#include "app/settings/BuildSettingsObject.h"

#include "platform/json/Fields.h"

namespace tarvello {

std::string BuildSettingsObject::ConvertLanguageTypeToCode(LanguageType language) {
    // Indexed by the enum's value, so the codes must keep the order of LanguageType: German is 3
    // and gives "de". IsDefined keeps values outside the enum from reaching the array, and a new
    // language needs an entry in both places.
    constexpr std::array Codes{"", "en", "ar", "de", "es", "fr", "ru"};
    return IsDefined(language) ? Codes[static_cast<size_t>(language)] : "";
}

void BuildSettingsObject::LegalPage::Describe(Fields& fields) {
    fields("LanguageType", Language)("Url", Url);
}

void BuildSettingsObject::Describe(Fields& fields) {
    fields("MajorVersion", _majorVersion)("MinorVersion", _minorVersion)("BundleVersion", _bundleVersion);
    // Not carried over by ConvertToBuildSettings; it is read through its accessor on this object.
    fields("ApplicationPauseTimeout", _applicationPauseTimeout);
    fields("AvailableLanguages", _availableLanguages)("FirstStartLanguage", _firstStartLanguage);
    fields("PrivacyPolicySettings", _privacyPolicySettings)("TermsOfUseSettings", _termsOfUseSettings);

    // The strings are the file's keys and need not match the members: CustomUserId fills
    // CustomUdid, and UseAnalytics fills AnalyticsType. Renaming a member is free, while changing
    // a key breaks the tie to existing files.
    IBuildSettings& plain = _copiedAsTheyAre;
    fields("CheckBuildVersion", plain.CheckBuildVersion)("ResourcesPolicyType", plain.ResourcesPolicy);
    fields("CustomUserId", plain.CustomUdid)("EnablePayments", plain.EnablePayments);
    fields("LongTouchDuration", plain.LongTouchDuration)("ScreenSleepTimeout", plain.ScreenSleepTimeout);
    fields("LocalDataValidityHours", plain.LocalDataValidityHours);
    fields("UpdateNotificationsFrequency", plain.UpdateNotificationsFrequency);
    fields("SkipStoryline", plain.SkipStoryline)("DisableHardTutorial", plain.DisableHardTutorial);
    fields("DisableSoftTutorials", plain.DisableSoftTutorials)("ShowLookerTouchZone", plain.ShowLookerTouchZone);
    fields("ForceEnglishLanguage", plain.ForceEnglishLanguage);
    fields("UseAnalytics", plain.AnalyticsType)("EnableLiveAnalitics", plain.EnableLiveAnalitics);
    fields("EnableAnalyticsDebug", plain.EnableAnalyticsDebug);
    fields("DebugAds", plain.DebugAds)("UseTestAds", plain.UseTestAds);
    fields("VideoAdsRefreshInterval", plain.VideoAdsRefreshInterval);
    fields("VanticAdsPlacementId", plain.VanticAdsPlacementId);
    fields("VanticAdsAndroidId", plain.VanticAdsAndroidId)("VanticAdsIOSId", plain.VanticAdsIOSId);
    fields("GoogleRewardedAdsAndroidId", plain.GoogleRewardedAdsAndroidId);
    fields("GoogleRewardedAdsIOSId", plain.GoogleRewardedAdsIOSId);
    fields("IOSTestDeviceIds", plain.IOSTestDeviceIds)("AndroidTestDeviceIds", plain.AndroidTestDeviceIds);
    fields("HelpUrl", plain.HelpUrl)("SupportAddress", plain.SupportAddress);
    fields("PlayMarketApplicationUrl", plain.PlayMarketApplicationUrl);
    fields("AppleStoreApplicationUrl", plain.AppleStoreApplicationUrl);
}

std::shared_ptr<IBuildSettings> BuildSettingsObject::ConvertToBuildSettings() const {
    // Works on a copy, so converting twice does not add the languages twice to the stored
    // settings.
    auto settings = std::make_shared<IBuildSettings>(_copiedAsTheyAre);
    settings->BuildNumber = _bundleVersion;
    // Major 1, minor 4 and bundle 27 give the version "1.4.27" and the build number 27.
    settings->BuildVersion = BuildVersion();
    for (const LanguageType language : _availableLanguages) {
        const std::string code = ConvertLanguageTypeToCode(language);
        // None and undefined values have no code and are left out of the list. The first start
        // language below is not filtered, so it may be empty.
        if (!code.empty()) settings->AvailableLanguages.push_back(code);
    }
    settings->FirstStartLanguage = ConvertLanguageTypeToCode(_firstStartLanguage);
    settings->PrivacyPolicyUrlsByLanguage = UrlsByLanguage(_privacyPolicySettings);
    settings->TermsOfUseUrlsByLanguage = UrlsByLanguage(_termsOfUseSettings);
    return settings;
}

std::map<std::string, std::string> BuildSettingsObject::UrlsByLanguage(const std::vector<LegalPage>& pages) {
    std::map<std::string, std::string> urls;
    // If a language has several pages, the last one wins. Pages without a language code gather
    // under the empty key, which is then removed: en with A, None with B and en with C leave only
    // en with C.
    for (const LegalPage& page : pages) urls[ConvertLanguageTypeToCode(page.Language)] = page.Url;
    urls.erase("");
    return urls;
}

}  // namespace tarvello
