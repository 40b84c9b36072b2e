#pragma once

#include "model/quests/IAwardAction.h"
#include "net/IGameBalanceData.h"

namespace tarvello {

struct DailyBonusData {
    void Describe(Fields& fields);

    int Day = 0;  ///< From 1.
    std::string Title;
    std::string Description;
    AwardList AwardActionDatas;
};

/// The calendar of daily bonuses.
class IDailyBonusBalanceData : public IGameBalanceData {
public:
    virtual void Describe(Fields& fields) = 0;
    /// Gives the awards that the server answers, and marks today as collected. Day 0 stands for day 1.
    virtual void CollectDailyBonus(int day, Callback<> collected) = 0;
    virtual const DailyBonusData* GetDailyBonusDataByDay(int day) const = 0;

    std::vector<DailyBonusData> DailyBonusDatas;
};

}  // namespace tarvello
