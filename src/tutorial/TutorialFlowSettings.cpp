#include "tutorial/TutorialFlowSettings.h"

#include <algorithm>

namespace tarvello {

const TutorialStepData* TutorialFlowSettings::GetStepData(StepType step) const {
    const auto entry = std::ranges::find(TutorialSteps, step, &TutorialStepData::Step);
    return entry == TutorialSteps.end() ? nullptr : &*entry;
}

const TutorialStepData* TutorialFlowSettings::InForceAt(StepType step) const {
    StepType latest = StepType::None;
    for (const TutorialStepData& entry : TutorialSteps) {
        if (entry.Step <= step) latest = std::max(latest, entry.Step);
    }
    return GetStepData(latest);
}

}  // namespace tarvello
