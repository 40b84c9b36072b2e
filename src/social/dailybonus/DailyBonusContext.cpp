#include "social/dailybonus/DailyBonusContext.h"

#include "net/player/IPlayerProfile.h"
#include "tutorial/IHardTutorial.h"

namespace tarvello {

bool DailyBonusContext::IsDailyBonusCollectedToday() const {
    return jPlayerProfile->IsDailyBonusColletedToday();
}

bool DailyBonusContext::ShouldPanelBeShown() const {
    return !IsDailyBonusCollectedToday() && jHardTutorial->IsTutorialCompleted();
}

}  // namespace tarvello
