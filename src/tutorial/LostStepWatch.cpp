#include "tutorial/LostStepWatch.h"

#include "platform/reactive/Timers.h"
#include "tutorial/TutorialViewBase.h"

namespace tarvello {

void LostStepWatch::Start(const TutorialViewBase& step, Callback<> onLost) {
    Stop();
    _wasLost = false;
    const auto look = [this, &step, onLost] {
        const bool isLost = step.HasLostItsTarget();
        if (std::exchange(_wasLost, isLost) && isLost) Callback<>{onLost}();
    };
    EveryReal(1, {_watching, look});
}

}  // namespace tarvello
