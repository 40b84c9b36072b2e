#pragma once

#include <string>

#include "platform/values/Enum.h"

namespace tarvello {

class IKivoAnalytics;
struct AuthorizeResult;
struct CurrencyInfo;

// The rest of the analytics services' vocabulary. The game sends none of it.

struct CasinoSpinInfo {
    int ItemAmount = 0;
    std::string ItemType, ItemName, BuildingID, BuildingName;
};

struct TaxesInfo {
    int CoinsAmount = 0, CurrentPlayerLevel = 0, HappinessPercent = 0, PopulationAmount = 0, CoinsPerHour = 0;
};

struct SocialConnectInfo {
    explicit SocialConnectInfo(const AuthorizeResult& login);

    std::string SocialPlatform, SocId;
    int SocialFriends = 0;
    int BirthYear = 1000;
    std::string Gender = "None";
};

struct AdShowInfo {
    std::string AdProvider, AdProviderVersion, AdSdkVersion, AdStatus, AdType;
};

struct AdRequestInfo : AdShowInfo {
    int AdRequestTimeMs = 0, AdWaterfallIndex = 0;
};

struct AdClosedInfo : AdShowInfo {
    bool IsAdClicked = false, AdLeftApplication = false;
    int AdEcpm = 0;
};

struct CrystalInfo {
    std::string BuildingId, CrystalType;
};

struct GiftInfo {
    std::string GiftName;
    int GiftAmount = 0;
    std::string GiftPlayerId;
};

/// Which campaign an installation came from.
struct ConversionData {
    bool IsFirstLaunch = false, IsFb = false;
    std::string AcquisitionChannel, AfStatus, AfMessage, Campaign, ClickId, AfSiteid, AfSub1, Agency;
    std::string AdGroup, AdGroupId, CampaignId, AdSet, AdsetId, AdId;
};

NAMED_ENUM(UserGender, Male, Female, Unknown);

struct UserProfileEventData {
    std::string ToString() const;

    std::string Name, Surname;
    int BirthYear = 0;
    UserGender Gender = UserGender::Unknown;
};

/// One event for each currency that the record holds, its own last.
void SendEvent(const CurrencyInfo& record, IKivoAnalytics& analytics, int userLevel);

}  // namespace tarvello
