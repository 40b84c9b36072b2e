/*
 * Binds the quest system, its conditions, achievements and awards. Conditions and awards are
 * registered by kind, so an enum value selects the class that implements it, while quests and user
 * achievements are fresh objects that work with shared balance and user data. The panel functions
 * add the user interface signals, and QuestPanelBinds also registers the quest panel's mediator.
 * Supporting a new condition or award means adding an enum value, a class and one line here.
 */
#include "app/bindings/Bindings.h"
#include "model/quests/AchievementSignals.h"
#include "model/quests/QuestSignals.h"
#include "net/serialization/Kinds.h"
#include "quests/Quest.h"
#include "quests/QuestBalanceData.h"
#include "quests/UserQuestData.h"
#include "quests/achievements/MAchievementsData.h"
#include "quests/achievements/MUserAchievementsData.h"
#include "quests/achievements/UserAchievement.h"
#include "quests/awards/Awards.h"
#include "quests/conditions/BuildingConditions.h"
#include "quests/conditions/CityConditions.h"
#include "quests/conditions/Condition.h"
#include "quests/conditions/EconomyConditions.h"
#include "quests/conditions/OrderConditions.h"
#include "quests/conditions/PlayerConditions.h"
#include "quests/conditions/TradeConditions.h"
#include "quests/links/ConditionTaskRouter.h"
#include "quests/links/TaskLinks.h"
#include "quests/list/QuestPanelView.h"

namespace tarvello {

// The enumerators of ConditionTypes are brought into scope for the whole function, so the second
// argument of each BindKind call is an enum value and not a class. For example, HaveBuilding is
// the kind and HaveBuildingCondition the class behind it.
void ConditionsBinds(Injector& binder) {
    using enum ConditionTypes;
    // Bound without a kind, so this is what a plain request for ICondition yields, apart from the
    // bindings by kind below.
    binder.BindFresh<ICondition, UnknownCondition>();
    // Bound under its own type and without a kind, so it is obtained by asking for the class, not
    // by a ConditionTypes value.
    binder.BindFresh<BusinessSectorOpenedCondition>();
    // This class serves two kinds, QuestAchived here and QuestsDoneCount further down; the other
    // condition classes have one kind each. A change to it affects both.
    BindKind<ICondition, MQuestsCompletedCondition>(binder, QuestAchived);
    BindKind<ICondition, UserLevelAchivedCondition>(binder, UserLevelAchived);
    // HaveBuilding and ConstructBuilding are separate kinds with separate classes, so quest data
    // must name the one that is meant.
    BindKind<ICondition, HaveBuildingCondition>(binder, HaveBuilding);
    BindKind<ICondition, ConstructBuildingCondition>(binder, ConstructBuilding);
    BindKind<ICondition, ProductsProducedCondition>(binder, ProductProduced);
    BindKind<ICondition, MBuildingUnlockedCondition>(binder, BuildingUnlocked);
    BindKind<ICondition, MGoldGainedCondition>(binder, CoinsGained);
    BindKind<ICondition, MPremiumGoldGainedCondition>(binder, PremiumCoinsGained);
    BindKind<ICondition, MQuestsCompletedCondition>(binder, QuestsDoneCount);
    BindKind<ICondition, PopulationAchivedCondition>(binder, PopulationAmount);
    BindKind<ICondition, MPopulationSatisfactionCondition>(binder, SatisfactionLevel);
    BindKind<ICondition, BuildBuildingByTypeCondition>(binder, CertainBuildingTypeBuilded);
    BindKind<ICondition, MCollectCoinsFromCommercialBuildingsCondition>(binder,
                                                                        CollectSoftCoinsFromCommercialBuildings);
    BindKind<ICondition, ResearchCondition>(binder, ResearchingsAmount);
    BindKind<ICondition, MProductsTotalProducedCondition>(binder, ProductsTotalProduced);
    BindKind<ICondition, MUniqueProductsAmountProducedCondition>(binder, ProductsUniqueAmountProduced);
    BindKind<ICondition, AuctionSalesCondition>(binder, AuctionSales);
    BindKind<ICondition, AuctionPurchaseCondition>(binder, AuctionPurchases);
    BindKind<ICondition, AmountFriendsCondition>(binder, AmountFriends);
    BindKind<ICondition, AuctionGetCoinsCondition>(binder, GetCoinsFromAuction);
    BindKind<ICondition, AuctionSpendCoinsCondition>(binder, SpendCoinsAuction);
    // The class and the enumerator differ just by their plurals: UnlockSectorForConstruction is
    // the class and UnlockSectorsForConstructions the kind. This class also lacks the usual
    // Condition ending.
    BindKind<ICondition, UnlockSectorForConstruction>(binder, UnlockSectorsForConstructions);
    BindKind<ICondition, InviteFriendsCondition>(binder, InviteFriends);
    BindKind<ICondition, CityRenamedCondition>(binder, CityRenamed);
    BindKind<ICondition, RepairBuildingCondition>(binder, RepairBuilding);
    BindKind<ICondition, CollectTaxesCondition>(binder, CollectTaxes);
    BindKind<ICondition, CompleteOrderDeskCondition>(binder, OrderDeskOrdersWithSectors);
    // Unlike QuestAchived and QuestsDoneCount, this kind has a class to itself.
    BindKind<ICondition, CertainQuestDoneCondition>(binder, CertainQuestDone);
    BindKind<ICondition, LoginSocialNetworkCondition>(binder, LoginSocialNetwork);
    BindKind<ICondition, UpgradePowerStationCondition>(binder, UpgradePowerStation);
    BindKind<ICondition, WinBurgerGameCondition>(binder, WinBurgerGame);
    BindKind<ICondition, UseCasinoFreeSpinCondition>(binder, UseCasinoFreeSpin);
    BindKind<ICondition, ConnectBuildingToRoadCondition>(binder, ConnectBuildingToRoad);
    BindKind<ICondition, DateTimeCondition>(binder, DateTime);
    BindKind<ICondition, ShuffleOrderTableCondition>(binder, ShuffleOrderTable);
    BindKind<ICondition, CoverAmountBuildingsByServiceCondition>(binder, CoverAmountBuildingsByService);
    BindKind<ICondition, BazaarPurchaseLootBoxCondition>(binder, BazaarPurchaseLootBox);
    BindKind<ICondition, BazaarPurchaseProductCondition>(binder, BazaarPurchaseProduct);
    BindKind<ICondition, BazaarSpendGoldBarCondition>(binder, BazaarSpendAmountGoldBars);
    BindKind<ICondition, FoodSupplyCookMealsCondition>(binder, FoodSupplyCookAmountOfMeals);
    BindKind<ICondition, FoodSupplyFillBarCondition>(binder, FoodSupplyFillBar);
    BindKind<ICondition, ReceiveProductFromOrderCondition>(binder, ReceiveItemFromOrderTable);
    // These four kinds stand beside the older sounding HaveBuilding, ConstructBuilding and
    // CertainBuildingTypeBuilded and do not replace them. For example, BuildingHaveById leads to
    // BuildingHaveByIdCondition, while HaveBuilding still leads to HaveBuildingCondition.
    BindKind<ICondition, BuildingConstructByIdCondition>(binder, BuildingConstructById);
    BindKind<ICondition, BuildingHaveByIdCondition>(binder, BuildingHaveById);
    BindKind<ICondition, BuildingConstructByTypeCondition>(binder, BuildingConstructByType);
    BindKind<ICondition, BuildingHaveByTypeCondition>(binder, BuildingHaveByType);
}

// Both bindings are fresh, so the links and routers handed out are not shared between the tasks
// that use them.
void ConditionsLinksBinds(Injector& binder) {
    binder.BindFresh<TaskLinks>();
    binder.BindFresh<IConditionTaskRouter, ConditionTaskRouter>();
}

void QuestsBinds(Injector& binder) {
    // A quest carries its own progress, so each request needs a new object, while the balance and
    // user data below are shared so that quests see the same state.
    binder.BindFresh<IQuest, Quest>();
    binder.BindShared<IQuestBalanceData, QuestBalanceData>();
    binder.BindShared<IUserQuestData, UserQuestData>();
    // Completion has two signals, SignalOnQuestComplete and SignalOnQuestCompletedOnServer. A
    // listener has to attach to the one that marks the stage it cares about.
    binder.BindSignals<SignalOnQuestsLoaded, SignalOnQuestUnlock, SignalOnQuestStart, SignalOnQuestAchive,
                       SignalOnQuestComplete, SignalOnQuestCompletedOnServer, SignalOnQuestFailed>();
}

// Takes the context and not just the injector because registering a mediator goes through the
// context.
void QuestPanelBinds(TarvelloGameContext& context) {
    context.Binder().BindSignals<SignalOnQuestsShowedByUser, SignalOnQuestRequirmentItemClick>();
    context.BindMediators<QuestPanelView, QuestPanelMediator>();
}

void AchievementsBinds(Injector& binder) {
    // Follows the same split as quests: one object for each achievement, with shared data behind
    // them.
    binder.BindFresh<IUserAchievement, UserAchievement>();
    binder.BindShared<IAchievementsData, MAchievementsData>();
    binder.BindShared<IUserAchievementsData, MUserAchievementsData>();
    binder.BindSignals<SignalOnUserAchievementsDataLoaded, SignalOnAwardTaken, AchievementConditionUpdateSignal,
                       SignalOnUserAchievmentsInit, SignalOnUserAchievementUnlocked, AchievementCompletedSignal>();
}

// Binds a signal alone; AchievementPanelMediator itself is registered by BindPanelMediators.
void AchievementsPanelBinds(Injector& binder) {
    binder.BindSignals<ShowAchievementsPanelSignal>();
}

// The enum is written out in full here, and a kind need not resemble its class:
// AwardActionTypes::Resources selects GiveProductAward, while AwardActionTypes::GiveRandomProduct
// selects GiveRandomProductAward.
void AwardBinds(Injector& binder) {
    BindKind<IAwardAction, LevelUpAward>(binder, AwardActionTypes::LevelUp);
    BindKind<IAwardAction, SoftCurrencyAward>(binder, AwardActionTypes::SoftCurrency);
    BindKind<IAwardAction, PremiumCurrencyAwardActionAction>(binder, AwardActionTypes::PremiumCurrency);
    BindKind<IAwardAction, ExperienceAward>(binder, AwardActionTypes::Experience);
    BindKind<IAwardAction, GiveProductAward>(binder, AwardActionTypes::Resources);
    BindKind<IAwardAction, GiveRandomProductAward>(binder, AwardActionTypes::GiveRandomProduct);
    BindKind<IAwardAction, KivoGemsAward>(binder, AwardActionTypes::KivoGems);
    BindKind<IAwardAction, GoldBarAwardAction>(binder, AwardActionTypes::GoldBars);
}

}  // namespace tarvello
