/*
 * Listens for progress signals and reports each as an analytics event. Subscribe installs the
 * handlers, with purchases and the tutorial set up by their own methods, and from then on the
 * signals drive everything. The handlers keep no state of their own: they build the parameters
 * from what the signal carries, apart from the player's level, which is read when a slot is
 * bought.
 */
#include "core/game/IHardTutorial.h"
#include "core/game/IHintTutorial.h"
#include "model/analytics/AnalyticsSignals.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/PlayerSignals.h"
#include "model/quests/IQuest.h"
#include "model/quests/IUserAchievementsData.h"
#include "model/quests/QuestSignals.h"
#include "social/analytics/Reporters.h"
#include "social/bank/IPurchaseProvider.h"
#include "social/dailybonus/IDailyBonusBalanceData.h"
#include "tutorial/TutorialSignals.h"

namespace tarvello {

namespace {

EventParameters ParametersOf(const IQuest& quest) {
    return {{"quest_id", std::to_string(quest.QuestId)}, {"quest_name", quest.Name}};
}

// Accepts both StepType and HintType. The number alone does not tell which enum it came from; in
// tutorialStepCompleted, tutorial_type does.
EventParameters LessonParameters(NamedEnum auto lesson) {
    return {{"tutorialStepName", EnumName(lesson)}, {"tutorial_step", static_cast<int>(lesson)}};
}

}  // namespace

void ProgressReporter::Subscribe() {
    SubscribeToPurchases();
    SubscribeToTutorial();
    // The empty list matters: CustomEventData distinguishes it, as still getting the common
    // parameters, from no list at all.
    On<UserLevelUpSignal>([this] { Report("level_up", EventParameters{}); });

    // AddOnce reports just the first quest start after Subscribe, while completions below use a
    // lasting subscription.
    SignalOf<SignalOnQuestStart>().AddOnce(
        this, [this](const QuestPtr& quest) { Report("quest_started", ParametersOf(*quest)); });
    On<SignalOnQuestCompletedOnServer>(
        [this](const QuestPtr& quest, const AwardList&) { Report("quest_completed", ParametersOf(*quest)); });
    On<AnalyticsAchievementUnlock>([this](const IUserAchievement& achievement) {
        Report("unlock_achievement", "achievement_id", std::to_string(achievement.BalanceID));
    });
    On<SignalOnDailyBonusCollected>(
        [this](const DailyBonusData& bonus) { Report("daily_bonus_collected", "day", std::to_string(bonus.Day)); });
}

void ProgressReporter::SubscribeToPurchases() {
    On<SignalOnActionWithCurrency>([this](const CurrencyInfo& action) {
        // The signal carries currency records of several types. The cast gives null for those that
        // are not HardInfo, so they are passed over, as are hard-currency actions other than a
        // slot unlock.
        const auto* hard = dynamic_cast<const HardInfo*>(&action);
        if (hard && hard->ConsumeActions == CurrencyConsumeActions::SlotUnlock)
            Report("buy_production_slot", "user_level", jPlayerExperience->CurrentLevel);
    });
    On<SoftCurrencyBoughtSignal>([this](const IBankProduct& bundle) {
        Report("buy_soft_currency_bundle", {{"bundle_id", std::to_string(bundle.Id())},
                                            {"premium_amount_bundle", bundle.Price()},
                                            {"coins_amount_bundle", bundle.Amount()},
                                            {"bundle_name", bundle.Name}});
    });
    On<SignalOnBuyMissingProductsAction>([this](const MissingProductsInfo& missing) {
        // Three missing of product 12 and one of product 7 give the lines "12 : 3" and "7 : 1",
        // each ended by a newline. The products_amount is then 2, the number of list entries, not
        // the 4 units.
        std::string list;
        for (const auto& [product, count] : missing.ProductsList)
            list += fmt::format("{} : {}\n", product.Value, count);
        Report("buy_missing_products", {{"buy_price", missing.BuyPrice},
                                        {"products_amount", static_cast<int>(missing.ProductsList.size())},
                                        {"product_list", list}});
    });
}

void ProgressReporter::SubscribeToTutorial() {
    On<StartTutorialSignal>([this](StepType step) { Report("tutorialStarted", LessonParameters(step)); });
    On<AnaliticsTutorialStepCompletedSignal>([this](StepType step, HintType hint) {
        // StepType::None marks a hint lesson, and only then is the hint argument used. For any
        // other step the parameters come from the step and the hint is ignored.
        const bool isHint = step == StepType::None;
        EventParameters parameters = isHint ? LessonParameters(hint) : LessonParameters(step);
        parameters.Set("tutorial_type", isHint ? "Hint Tutorial" : "Hard Tutorial");
        Report("tutorialStepCompleted", std::move(parameters));
    });
    On<SignalOnFinishTutorial>([this] { Report("tutorialCompleted"); });
}

}  // namespace tarvello
