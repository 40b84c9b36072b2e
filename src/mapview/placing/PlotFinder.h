#pragma once

#include "model/services/AoeUtilities.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IGameManager;
class IMapObjectPlacementService;
class RoadMapObjectView;

/// Finds the place for a new building when the player leaves it to the game, or a lesson to him.
class PlotFinder final : public Injectable {
public:
    /// The nearest free position where the building will be of use. If it needs a road, that is one beside a road that
    /// leads out of town, and in reach of a power plant, or for a home of a school; but for another plant, out of the
    /// others' reach. Where there is none, it does without the service, and then without the road. The cells ahead of a
    /// dead end are the last that it takes, so that the street can be led on.
    Vec2i FindNear(Vec2i cell, const IMapObject& building) const;

    /// Whether a road that leads out of town passes the building there.
    bool IsBesideRoad(Vec2i cell, const IMapObject& building) const;

private:
    std::vector<AoeInfoData> AreasIn(BusinessSectorsTypes sector, MapObjectintTypes service) const;
    std::vector<const RoadMapObjectView*> RoadsOutOf(BusinessSectorsTypes sector) const;
    static std::vector<Vec2i> WaysOnFrom(std::span<const RoadMapObjectView* const> roads);

    Inject<IGameManager> jGameManager{this};
    Inject<IMapObjectPlacementService> jPlacementService{this};
};

}  // namespace tarvello
