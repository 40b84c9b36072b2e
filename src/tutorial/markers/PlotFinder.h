#pragma once

#include "core/values/ModelIds.h"
#include "platform/inject/Inject.h"
#include "platform/math/Vectors.h"

namespace tarvello {

class IGameManager;
class IMapObjectPlacementService;
class RoadMapObjectView;

/// Finds the place to point at when a lesson leaves it to the player where he builds.
class PlotFinder final : public Injectable {
public:
    /// The nearest free position. If the building needs a road, that is one beside a road that leads out of town,
    /// unless there is none.
    Vec2i FindNear(Vec2i cell, const IMapObject& building) const;

private:
    std::vector<const RoadMapObjectView*> RoadsOutOf(BusinessSectorsTypes sector) const;

    Inject<IGameManager> jGameManager{this};
    Inject<IMapObjectPlacementService> jPlacementService{this};
};

}  // namespace tarvello
