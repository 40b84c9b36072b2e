/*
 * Defines the signals that announce events of the game and its interface, with small structs for
 * those that need several details. Each signal is a type of its own, so two with the same
 * argument, such as those for a city's name and an unlocked sector, can still be injected and
 * listened to apart. What is passed by reference belongs to the sender, so a listener that needs
 * it later has to keep a copy.
 */
#pragma once

#include "model/analytics/CurrencyInfo.h"
#include "model/production/ProducingItemData.h"
#include "platform/object/Signal.h"

namespace tarvello {

// Declarations are enough, as these types are used here only by reference or through a shared
// pointer.
class IAwardAction;
class IUserAchievement;
struct AuthorizeResult;
struct CasinoAward;
struct DailyBonusData;

// Shares ownership of the rewards, so they live at least as long as this info.
struct AchievementInfo {
    std::string AchievementName;
    int AchievementID = 0;
    std::vector<std::shared_ptr<IAwardAction>> AchievementRewards;
};

struct InviteInfo {
    std::string InviteType;
    std::vector<std::string> RecipientIds;
    std::string UniqueTracking;
};

struct MissingProductsInfo {
    ProductCounts ProductsList;
    int BuyPrice = 0;
};

// BuildingID is the id of a type of map object, so two buildings of the same type give the same
// value.
struct SkipBuildingInfo {
    std::string BuildingName;
    Id_IMapObjectType BuildingID;
    int BuildingLevel = 0;
    int SkipPrice = 0;
};

// JobId stays 0 where there is no job, so a listener must not look that value up.
struct SkipProductionInfo {
    std::string BuildingName;
    Id_IMapObjectType BuildingID;
    RecipePtr ProducingItemData;
    int SkipPrice = 0;
    int JobId = 0;  ///< A crop has none.
};

// The enumerators' names can be had as text through EnumName, so renaming one changes that text
// too.
NAMED_ENUM(UiActionType, Click, Show, Hide);
NAMED_ENUM(UiElementType, Panel, Tab, Button, Popup);

// A sender that sets only the name reports a click on a panel.
struct UiIteractionInfo {
    UiActionType UiAction = UiActionType::Click;
    std::string UiName;
    UiElementType UiType = UiElementType::Panel;
    std::string UiLocation;
};

// Received requests use this same type through an alias, so only the signal tells the two
// directions apart.
struct RequestSendInfo {
    std::string RequestType;
    std::string ProductId;
};

using RequestReceivedInfo = RequestSendInfo;

// Hands over the achievement itself, where SignalOnAchievementCompleted gives a summary with its
// name, id and rewards.
struct AnalyticsAchievementUnlock : Signal<const IUserAchievement&> {};
struct SignalOnAchievementCompleted : Signal<const AchievementInfo&> {};
struct SignalOnActionWithCurrency : Signal<const CurrencyInfo&> {};
struct SignalOnBurgerChallengeCompleted : Signal<bool /*won*/, int /*score*/> {};
struct SignalOnBurgerChallengeStarted : Signal<> {};
struct SignalOnBuyMissingProductsAction : Signal<const MissingProductsInfo&> {};
struct SignalOnCasinoPremiumSpin : Signal<const CasinoAward&> {};
struct SignalOnCityNameChanged : Signal<const std::string&> {};
struct SignalOnDailyBonusCollected : Signal<const DailyBonusData&> {};
struct SignalOnInviteSentAction : Signal<const InviteInfo&> {};
struct SignalOnRepairBuildingAction : Signal<MapBuildingPtr> {};
struct SignalOnRequestReceivedAction : Signal<const RequestReceivedInfo&> {};
struct SignalOnRequestSendAction : Signal<const RequestSendInfo&> {};
struct SignalOnSettingsLanguageChanged : Signal<const std::string&> {};
struct SignalOnSkipBuilding : Signal<const SkipBuildingInfo&> {};
struct SignalOnSkipProduction : Signal<const SkipProductionInfo&> {};
struct SignalOnSocialConnectAction : Signal<const AuthorizeResult&> {};
struct SignalOnTaxesCollection : Signal<int> {};
struct SignalOnUIAction : Signal<const UiIteractionInfo&> {};
struct SignalOnUnlockSectorAction : Signal<const std::string&> {};

}  // namespace tarvello
