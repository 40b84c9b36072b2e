/*
 * Declares the player's side of an achievement, which pairs saved progress with the balance entry
 * that defines it. InitWithProgress has to run first, because the conditions and the award list
 * are read through the pointer it sets.
 */
#pragma once

#include "model/quests/AchievementSignals.h"
#include "model/quests/IUserAchievementsData.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IServerCommunicator;
struct AnalyticsAchievementUnlock;
struct SignalOnActionWithCurrency;

/// Is earned on the client alone; the server hears of it when the award is claimed.
class UserAchievement final : public IUserAchievement, public Injectable {
public:
    void Describe(Fields& fields) override;
    void InitWithProgress(const Achievement& achievement) override;

    const Achievement* GetBalanceAchievementObject() const override { return _currentBalanceAchievement; }
    // Dereferences the balance entry unchecked, so it can't be called before InitWithProgress.
    const ConditionList& CurrentConditions() const override { return _currentBalanceAchievement->AchiveConditions; }
    void TakeAward(Callback<> taken, Callback<> failed) override;

private:
    void OnUnlockConditionStateChange();
    void OnAwardsReceived(const AwardList& awards);

    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<SignalOnActionWithCurrency> jSignalOnActionWithCurrency{this};
    Inject<SignalOnUserAchievementUnlocked> jSignalOnUserAchievementUnlocked{this};
    Inject<AnalyticsAchievementUnlock> jAnalyticsAchievementUnlock{this};
    Inject<SignalOnAwardTaken> jSignalOnAwardTaken{this};

    // Borrowed, not owned: the balance entry must outlive this object.
    const Achievement* _currentBalanceAchievement = nullptr;
};

}  // namespace tarvello
