#include "social/dailybonus/DailyBonusBalanceData.h"

#include "core/utilities/Extensions.h"
#include "net/IServerCommunicator.h"
#include "platform/json/Fields.h"

namespace tarvello {

void DailyBonusData::Describe(Fields& fields) {
    fields("day", Day)("title", Title)("description", Description)("award-actions", AwardActionDatas);
}

void DailyBonusBalanceData::Describe(Fields& fields) {
    fields("days", DailyBonusDatas);
}

void DailyBonusBalanceData::LoadData(IServerCommunicator& server, ILocalDataManager&, Loaded callback) {
    const auto filled = [this, callback] {
        for (const DailyBonusData& day : DailyBonusDatas) InitServerData(day.AwardActionDatas);
        callback(*this);
    };
    server.LoadDailyBonusBalanceData({this, filled});
}

const DailyBonusData* DailyBonusBalanceData::GetDailyBonusDataByDay(int day) const {
    return FindBy(DailyBonusDatas, &DailyBonusData::Day, day);
}

}  // namespace tarvello
