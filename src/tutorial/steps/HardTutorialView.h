#pragma once

#include "model/services/IAoeBuilding.h"
#include "tutorial/IHardTutorial.h"
#include "tutorial/LessonView.h"

namespace tarvello {

/// Every step class has a constant `Attribute` of this type, by which the runner knows it.
struct TutorialStepAttribute {
    StepType Step;
};

/// The base of the tutorial's steps. Any of them may be the first after a start, so each first looks whether its goal
/// is met already.
class HardTutorialView : public LessonView {
protected:
    /// Logs that the step has nothing to do.
    void SkipStep(std::string_view reason) const;

    /// The toggle that turns the building's area in the open pad; passed over when it lies so already.
    void AddTurnArea(TypeId pad, std::shared_ptr<IAoeBuilding> building, AoeLayout layout);
};

}  // namespace tarvello
