#include "ui/celebration/FxPopupPanelMediator.h"

#include "client/localization/LocalizationMLS.h"
#include "core/game/GameLoadingModel.h"
#include "features/seaport/SeaportSignals.h"
#include "model/quests/AchievementSignals.h"
#include "model/quests/QuestSignals.h"
#include "social/dailybonus/DailyBonusContext.h"
#include "ui/framework/IUIManager.h"
#include "ui/popups/IPopupManager.h"

namespace tarvello {

class DailyBonusView;
class LevelUpPanelView;

namespace {

constexpr float DefaultAnimationTime = 2;

std::string_view MessageTerm(FxPanelType type) {
    switch (type) {
        case FxPanelType::Quest: return "FXPOPUP_MSG_QUEST_FINISHED";
        case FxPanelType::OrderDesk: return "FXPOPUP_MSG_ORDERDESK_FINISHED";
        case FxPanelType::Achievement: return "FXPOPUP_MSG_ACHIEVEMENT_EARNED";
    }
    return {};
}

}  // namespace

void FxPopupPanelMediator::OnRegister() {
    UIMediator::OnRegister();
    jSignalOnQuestAchive->AddListener(this, &FxPopupPanelMediator::ShowQuestFx);
    jSignalSeaportOrderSent->AddListener(this, [this] { Celebrate(FxPanelType::OrderDesk); });
    jSignalOnUserAchievementUnlocked->AddListener(this, [this] { Celebrate(FxPanelType::Achievement); });
}

// The daily bonus opens only while the game loads, so there is no waiting for it afterwards.
void FxPopupPanelMediator::ShowQuestFx() {
    const bool isLoading = jGameLoadingModel->LoadingState.Value() != GameLoadingState::GameReady;
    if (!isLoading || !jDailyBonusContext->ShouldPanelBeShown()) return Celebrate(FxPanelType::Quest);

    _waitingForDailyBonus = jSignalOnShownPanel->AddUniqueListener(this, &FxPopupPanelMediator::OnPanelShown);
}

void FxPopupPanelMediator::OnPanelShown(UIPanelView& panel) {
    if (panel.ClassId() != TypeId::Of<DailyBonusView>()) return;

    _waitingForDailyBonus.Cancel();
    Celebrate(FxPanelType::Quest);
}

void FxPopupPanelMediator::Celebrate(FxPanelType type) {
    StartRoutine(CelebrateWhenSeen(type));
}

// A new level has a ribbon of its own in the same place, and nobody would see this one under a gift box or a prize.
Routine FxPopupPanelMediator::CelebrateWhenSeen(FxPanelType type) {
    co_await Until(
        [this] { return !jUIManager->IsViewVisible<LevelUpPanelView>() && jPopupManager->HasNoActivePopup(); });
    jShowWindowSignal->Show<FxPopUpPanelView>(
        FxPopupData{LocalizationMLS::GetText(MessageTerm(type)), DefaultAnimationTime, type});
}

}  // namespace tarvello
