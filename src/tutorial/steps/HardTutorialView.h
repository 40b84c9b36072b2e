#pragma once

#include <span>

#include "core/game/IHardTutorial.h"
#include "model/services/IAoeBuilding.h"
#include "tutorial/LessonView.h"

namespace tarvello {

class IProductionBuilding;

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

    bool HasRoadOn(std::span<const Vector2F> cells, BusinessSectorsTypes sector) const;

    /// Unfolding the road tools, choosing the one that draws, and drawing. `aimCamera` is given each of these actions.
    void AddDrawRoad(std::span<const Vector2F> cells, BusinessSectorsTypes sector,
                     const std::function<void(TutorialAction&)>& aimCamera);

    /// All that the building makes: from the slots of its open panel, or else from the map.
    void AddCollectProducts(const std::shared_ptr<IProductionBuilding>& building, bool inItsPanel);

    /// The toggle that turns the building's area in the open pad; passed over when it lies so already.
    void AddTurnArea(TypeId pad, std::shared_ptr<IAoeBuilding> building, AoeLayout layout);
};

}  // namespace tarvello
