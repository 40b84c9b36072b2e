#pragma once

#include "platform/inject/Inject.h"
#include "social/dailybonus/IDailyBonusBalanceData.h"

namespace tarvello {

class IHardTutorial;
class IPlayerProfile;

/// Where the player stands in the calendar of daily bonuses.
class DailyBonusContext final : public Injectable {
public:
    bool IsDailyBonusCollectedToday() const;
    bool ShouldPanelBeShown() const;

    const std::vector<DailyBonusData>& GetDailyBonusData() const { return jDailyBonusData->DailyBonusDatas; }
    /// The day that was collected last; 0 for none.
    int GetCurrentBonusDay() const;
    bool NextDayAvailable() const;
    /// The day that the calendar marks.
    int CurrentCollectedDay() const { return GetCurrentBonusDay() + (IsDailyBonusCollectedToday() ? 2 : 1); }

private:
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<IHardTutorial> jHardTutorial{this};
    Inject<IDailyBonusBalanceData> jDailyBonusData{this};
};

}  // namespace tarvello
