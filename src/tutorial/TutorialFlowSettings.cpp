/*
 * Looks up the HUD entry for a tutorial step by scanning the list.
 */
#include "tutorial/TutorialFlowSettings.h"

#include <algorithm>

#include "platform/values/Find.h"

namespace tarvello {

const TutorialStepData* TutorialFlowSettings::GetStepData(StepType step) const {
    return FindBy(TutorialSteps, &TutorialStepData::Step, step);
}

const TutorialStepData* TutorialFlowSettings::InForceAt(StepType step) const {
    StepType latest = StepType::None;
    // The entries need not be sorted: with entries at steps 2 and 5, step 4 gives 2.
    for (const TutorialStepData& entry : TutorialSteps) {
        if (entry.Step <= step) latest = std::max(latest, entry.Step);
    }
    return GetStepData(latest);
}

}  // namespace tarvello
