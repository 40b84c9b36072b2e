/*
 * Declares the mediator of the daily bonus panel and the command that opens it after loading. Both
 * ask the same context whether a bonus is due, so the command does not wait for a panel that the
 * mediator would refuse to show.
 */
#pragma once

#include "core/framework/AGameCommand.h"
#include "social/dailybonus/DailyBonusContext.h"
#include "social/dailybonus/DailyBonusView.h"
#include "ui/framework/UIMediator.h"

namespace tarvello {

class IIconProvider;
class RewardFlights;
struct SignalOnKivoGemsDropped;

class DailyBonusViewMediator final : public UIMediator<DailyBonusView> {
private:
    void Show(const WindowParameter& parameter) override;
    void OnShown() override;
    void OnHidden() override;
    // `day` is the place in the calendar, counted from 1.
    void AddDay(const DailyBonusData& data, int day);
    void Collect(int day);
    // `position` counts from 0. A day without awards is passed over.
    void FlyReward(int position);

    Inject<DailyBonusContext> jContext{this};
    Inject<IDailyBonusBalanceData> jDailyBonusData{this};
    Inject<IIconProvider> jIconProvider{this};
    Inject<RewardFlights> jRewardFlights{this};
    Inject<SignalOnKivoGemsDropped> jSignalOnKivoGemsDropped{this};
};

/// Holds the end of the loading until today's bonus, if one is due, has been collected.
class PostLoadingActionDaily final : public AGameCommand {
public:
    void Execute() override;

private:
    Inject<DailyBonusContext> jDailyBonusContext{this};
    Inject<ShowWindowSignal> jShowWindowSignal{this};
    Inject<WindowClosedSignal> jWindowClosedSignal{this};

    Subscription _waiting;
};

}  // namespace tarvello
