#include "app/bindings/Bindings.h"
#include "net/serialization/Kinds.h"
#include "quests/QuestSignals.h"
#include "quests/achievements/AchievementSignals.h"
#include "quests/awards/Awards.h"

namespace tarvello {

void BindQuests(TarvelloGameContext& context) {
    BindAwards(context.Binder());
    context.Binder()
        .BindSignals<SignalOnQuestsLoaded, SignalOnQuestUnlock, SignalOnQuestStart, SignalOnQuestAchive,
                     SignalOnQuestComplete, SignalOnQuestCompletedOnServer, SignalOnQuestFailed,
                     SignalOnQuestsShowedByUser, SignalOnQuestRequirmentItemClick>();
    context.Binder()
        .BindSignals<SignalOnUserAchievmentsInit, SignalOnUserAchievementUnlocked, AchievementCompletedSignal>();
}

void BindAwards(Injector& binder) {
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
