#pragma once

#include "mapview/placing/PlotProspects.h"
#include "model/attentions/AttentionData.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class ICitySectorService;
class IGameManager;
class IMapObjectPlacementService;
class IMapObjectsData;
class OpenGround;

/// Finds the place for a new building when the player leaves it to the game, or a lesson to him.
class PlotFinder final : public Injectable {
public:
    /// The free position that serves the town best, and closes no street. A building stands beside a road, a factory
    /// also in reach of a power plant and a home of what homes want; a service stands where it reaches most of those
    /// that lack it. Where that takes new road, it is as little as possible. The nearest of equal positions wins.
    Vec2i FindNear(Vec2i cell, const IMapObject& building) const;

    /// Which of `Road` and `Electricity` the building would lack there.
    AttentionsTypes FindLacks(Vec2i cell, const IMapObject& building) const;

    /// How the area of a new service should lie there.
    AoeLayout FindLayout(Vec2i cell, const IAoeBuilding& service) const;

private:
    OpenGround GroundFor(const IMapObject& building) const;
    std::function<PlotProspect(Vec2i)> ProspectsOf(const IMapObject& building, const OpenGround& ground) const;
    ServiceProspects ProspectsOfService(const IAoeBuilding& service, const OpenGround& ground) const;

    /// By all that work, or will once they are finished.
    CellMarks CellsServedBy(MapObjectintTypes service, BusinessSectorsTypes sector, const OpenGround& ground) const;

    std::vector<PlantSite> SitesOfNextPlant(BusinessSectorsTypes sector, const OpenGround& ground) const;
    std::vector<Vec2i> StreetsOf(BusinessSectorsTypes sector) const;

    Inject<ICitySectorService> jCitySectorService{this};
    Inject<IGameManager> jGameManager{this};
    Inject<IMapObjectsData> jMapObjectsData{this};
    Inject<IMapObjectPlacementService> jPlacementService{this};
};

}  // namespace tarvello
