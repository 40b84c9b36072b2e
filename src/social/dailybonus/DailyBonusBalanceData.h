#pragma once

#include "platform/inject/Inject.h"
#include "social/dailybonus/IDailyBonusBalanceData.h"

namespace tarvello {

class DailyBonusBalanceData final : public IDailyBonusBalanceData, public Injectable {
public:
    void Describe(Fields& fields) override;
    void LoadData(IServerCommunicator& server, ILocalDataManager& localData, Loaded callback) override;
    const DailyBonusData* GetDailyBonusDataByDay(int day) const override;
};

}  // namespace tarvello
