#pragma once

#include <map>
#include <string>
#include <vector>

#include "platform/values/Enum.h"

namespace tarvello {

NAMED_ENUM(AnalyticsType, Native, Vantic, GameAnalytics, AppsFlyer, All);
NAMED_ENUM(ResourcesPolicyType, LocalResources, LocalAssetBundles, RemoteAssetBundles);

/// What this build of the game is like. Nothing changes it once the game has started.
struct IBuildSettings {
    std::string BuildVersion;  ///< "major.minor.bundle"
    int BuildNumber = 0;
    bool CheckBuildVersion = false;
    ResourcesPolicyType ResourcesPolicy = ResourcesPolicyType::LocalResources;
    std::string CustomUdid;  ///< Logs in with this device id in place of the stored one.
    bool EnablePayments = false;

    int LongTouchDuration = 0;     ///< Milliseconds.
    int ScreenSleepTimeout = 600;  ///< Seconds.
    int LocalDataValidityHours = 24;
    float UpdateNotificationsFrequency = 0;

    bool SkipStoryline = false;
    bool DisableHardTutorial = false;
    bool DisableSoftTutorials = false;
    bool ShowLookerTouchZone = false;

    // Languages are codes, like "en".
    std::vector<std::string> AvailableLanguages;
    bool ForceEnglishLanguage = false;
    std::string FirstStartLanguage;  ///< Empty for the device's.
    std::map<std::string, std::string> PrivacyPolicyUrlsByLanguage;
    std::map<std::string, std::string> TermsOfUseUrlsByLanguage;

    tarvello::AnalyticsType AnalyticsType = tarvello::AnalyticsType::Native;
    bool EnableLiveAnalitics = false;
    bool EnableAnalyticsDebug = false;

    bool DebugAds = false;
    bool UseTestAds = false;
    int VideoAdsRefreshInterval = 20;
    std::string VanticAdsPlacementId;
    std::string VanticAdsAndroidId;
    std::string VanticAdsIOSId;
    std::string GoogleRewardedAdsAndroidId;
    std::string GoogleRewardedAdsIOSId;
    std::vector<std::string> IOSTestDeviceIds;
    std::vector<std::string> AndroidTestDeviceIds;

    std::string AndroidPublicKey;
    std::string HelpUrl;
    std::string SupportAddress;  ///< For e-mail.
    std::string PlayMarketApplicationUrl;
    std::string AppleStoreApplicationUrl;
};

}  // namespace tarvello
