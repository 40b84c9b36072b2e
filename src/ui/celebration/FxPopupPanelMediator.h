/*
 * Turns three game signals into celebration panels. OnRegister connects them, and each one ends in
 * Celebrate, which starts a routine that waits until no level-up panel or popup is in the way
 * before it opens the window. A finished quest may first have to wait for the daily bonus panel to
 * be shown.
 */
#pragma once

#include "platform/reactive/Routine.h"
#include "ui/celebration/FxPopUpPanelView.h"
#include "ui/framework/UIMediator.h"

namespace tarvello {

class DailyBonusContext;
struct GameLoadingModel;
struct SignalOnQuestAchive;
struct SignalOnUserAchievementUnlocked;
struct SignalSeaportOrderSent;

/// Celebrates a finished quest, a sent seaport order and an earned achievement.
class FxPopupPanelMediator final : public UIMediator<FxPopUpPanelView> {
private:
    void OnRegister() override;
    void ShowQuestFx();
    void OnPanelShown(UIPanelView& panel);
    void Celebrate(FxPanelType type);
    Routine CelebrateWhenSeen(FxPanelType type);

    Inject<SignalOnQuestAchive> jSignalOnQuestAchive{this};
    Inject<SignalSeaportOrderSent> jSignalSeaportOrderSent{this};
    Inject<SignalOnUserAchievementUnlocked> jSignalOnUserAchievementUnlocked{this};
    Inject<SignalOnShownPanel> jSignalOnShownPanel{this};
    Inject<DailyBonusContext> jDailyBonusContext{this};
    Inject<GameLoadingModel> jGameLoadingModel{this};

    // Set while a quest's celebration waits for the daily bonus. OnPanelShown cancels it at the
    // first match, so that later openings of that panel don't celebrate again.
    Subscription _waitingForDailyBonus;
};

}  // namespace tarvello
