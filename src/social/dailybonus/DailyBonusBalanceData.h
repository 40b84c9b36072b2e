/*
 * Declares the calendar that is loaded from the server and can be collected from. It is injectable
 * besides being balance data, because granting awards needs the player's profile and the signals
 * below.
 */
#pragma once

#include "platform/inject/Inject.h"
#include "social/dailybonus/IDailyBonusBalanceData.h"

namespace tarvello {

class IPlayerProfile;
struct SignalOnActionWithCurrency;
struct SignalOnDailyBonusCollected;

class DailyBonusBalanceData final : public IDailyBonusBalanceData, public Injectable {
public:
    void Describe(Fields& fields) override;
    void LoadData(IServerCommunicator& server, ILocalDataManager& localData, Loaded callback) override;
    const DailyBonusData* GetDailyBonusDataByDay(int day) const override;
    void CollectDailyBonus(int day, Callback<> collected) override;

private:
    // Runs on the server's answer, with the awards it sent; `day` names their source.
    void Grant(const DailyBonusData& day, const AwardList& awards);

    Inject<IServerCommunicator> jServerCommunicator{this};
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<SignalOnActionWithCurrency> jSignalOnActionWithCurrency{this};
    Inject<SignalOnDailyBonusCollected> jSignalOnDailyBonusCollected{this};
};

}  // namespace tarvello
