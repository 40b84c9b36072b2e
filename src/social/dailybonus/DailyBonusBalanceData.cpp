/*
 * Loads the calendar of daily bonuses, finds a day in it and collects that day's awards.
 * `LoadData` must have filled the calendar before a day can be collected. `CollectDailyBonus`
 * sends the day to the server, and `Grant` carries out the awards that come back, not those listed
 * in the calendar.
 */
#include "social/dailybonus/DailyBonusBalanceData.h"

#include "core/game/IKivoAnalytics.h"
#include "model/analytics/AnalyticsSignals.h"
#include "model/player/IPlayerProfile.h"
#include "net/IServerCommunicator.h"
#include "platform/json/Fields.h"
#include "platform/values/Find.h"

namespace tarvello {

void DailyBonusData::Describe(Fields& fields) {
    fields("day", Day)("title", Title)("description", Description)("award-actions", AwardActionDatas);
}

void DailyBonusBalanceData::Describe(Fields& fields) {
    fields("days", DailyBonusDatas);
}

void DailyBonusBalanceData::LoadData(IServerCommunicator& server, ILocalDataManager&, Loaded callback) {
    const auto filled = [this, callback] {
        // The awards are initialized before `callback` hears that the data is loaded.
        for (const DailyBonusData& day : DailyBonusDatas) InitServerData(day.AwardActionDatas);
        callback(*this);
    };
    server.LoadDailyBonusBalanceData({this, filled});
}

const DailyBonusData* DailyBonusBalanceData::GetDailyBonusDataByDay(int day) const {
    return FindBy(DailyBonusDatas, &DailyBonusData::Day, day);
}

void DailyBonusBalanceData::CollectDailyBonus(int day, Callback<> collected) {
    // A negative day becomes 1 as well. A day past the end of the calendar throws before a request
    // is sent.
    const DailyBonusData* data = GetDailyBonusDataByDay(std::max(day, 1));
    if (!data) throw std::out_of_range(fmt::format("The daily bonus has no day {}", day));

    // The day is copied, so the answer does not depend on the calendar still holding it.
    const auto onAwards = [this, data = *data, collected](const AwardList& awards) {
        Grant(data, awards);
        collected();
    };
    jServerCommunicator->CollectDailyBonus(data->Day, {this, onAwards});
}

void DailyBonusBalanceData::Grant(const DailyBonusData& day, const AwardList& awards) {
    const std::string source = fmt::format("Day: {}", day.Day);
    for (const AwardPtr& award : awards) {
        award->Execute(AwardSourcePlace::DailyBonus, source);
        jSignalOnActionWithCurrency->Dispatch(
            *CurrencyInfo::GetInfoFromAwardType(*award, CurrencyIncomesActions::DailyBonus, source));
    }
    // Listeners hear of the day after its awards are granted but before the timer is reset.
    jSignalOnDailyBonusCollected->Dispatch(day);
    jPlayerProfile->ResetDailyBonusTimer();
}

}  // namespace tarvello
