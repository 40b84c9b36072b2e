#pragma once

#include "model/services/IAoeBuilding.h"
#include "tutorial/IHardTutorial.h"
#include "tutorial/TutorialConst.h"
#include "tutorial/TutorialViewBase.h"

namespace tarvello {

/// Every step class has a constant `Attribute` of this type, by which the runner knows it.
struct TutorialStepAttribute {
    StepType Step;
};

/// The base of the tutorial's steps. Any of them may be the first after a start, so each first looks whether its goal
/// is met already.
class HardTutorialView : public TutorialViewBase {
protected:
    /// Logs that the step has nothing to do.
    void SkipStep(std::string_view reason) const;

    /// A line with the screen darkened. `key` is the end of its term.
    TutorialAction& Say(std::string_view key, DialogCharacter character, CharacterExpression expression,
                        DialogPosition position = DialogPosition::Left);

    /// The player taps the building, on which the camera rests, until its panel is open.
    TutorialAction& AddTapToOpen(MapObjectView& building, TypeId panel);

    /// The HUD's button for the shop of the lesson's sector, which opens at the lesson's category.
    TutorialAction& AddOpenShop(const BuildingLesson& lesson);

    /// The toggle that turns the building's area in the open pad; passed over when it lies so already.
    void AddTurnArea(TypeId pad, std::shared_ptr<IAoeBuilding> building, AoeLayout layout);

    /// Null when there are none.
    MapObjectView* FindApartments() const;
};

}  // namespace tarvello
