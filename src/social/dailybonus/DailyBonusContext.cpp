#include "social/dailybonus/DailyBonusContext.h"

#include "core/game/IHardTutorial.h"
#include "model/player/IPlayerProfile.h"

namespace tarvello {

bool DailyBonusContext::IsDailyBonusCollectedToday() const {
    return jPlayerProfile->IsDailyBonusColletedToday();
}

// The panel closes only by collecting, so it must have something to collect.
bool DailyBonusContext::ShouldPanelBeShown() const {
    return !IsDailyBonusCollectedToday() && jHardTutorial->IsTutorialCompleted() && NextDayAvailable();
}

int DailyBonusContext::GetCurrentBonusDay() const {
    return jPlayerProfile->DailyBonusDay();
}

bool DailyBonusContext::NextDayAvailable() const {
    return jDailyBonusData->GetDailyBonusDataByDay(GetCurrentBonusDay() + 1) != nullptr;
}

}  // namespace tarvello
