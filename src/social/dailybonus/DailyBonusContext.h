#pragma once

#include "platform/inject/Inject.h"

namespace tarvello {

class IHardTutorial;
class IPlayerProfile;

/// The daily bonus panel's model.
class DailyBonusContext final : public Injectable {
public:
    bool IsDailyBonusCollectedToday() const;
    bool ShouldPanelBeShown() const;

private:
    Inject<IPlayerProfile> jPlayerProfile{this};
    Inject<IHardTutorial> jHardTutorial{this};
};

}  // namespace tarvello
