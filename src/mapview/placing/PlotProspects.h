#pragma once

#include "core/values/ModelIds.h"
#include "mapview/placing/CellMarks.h"
#include "model/services/AoeUtilities.h"
#include "platform/math/Rect.h"

namespace tarvello {

class OpenGround;

/// What speaks for building on a plot, apart from its road.
struct PlotProspect {
    int Drawback = 0;  ///< In cells of road that would be worth laying to avoid it.
    int Services = 0;  ///< That reach the building; of a service, the buildings that it would be the first to reach.
    int Promise = 0;   ///< What it may do later, when the town has grown.
};

/// Judges plots for a home, and for whatever no service concerns.
struct HomeProspects {
    PlotProspect operator()(Vec2i plot) const;

    Vec2i Size;
    std::vector<CellMarks> Services;  ///< The cells that each kind reaches.
};

/// Where another power plant could stand.
struct PlantSite {
    Rect Ground;
    AoeInfoData Area;
    int Road = 0;  ///< How many new cells of it the plant would need.
};

/// Judges plots for a mine or a factory, which do nothing without power.
struct FactoryProspects {
    PlotProspect operator()(Vec2i plot) const;

    Vec2i Size;
    CellMarks Powered;
    std::vector<PlantSite> SitesOfNextPlant;
};

/// Judges plots for a decoration, which leaves those beside a road to others, and hides behind no house.
struct DecorationProspects {
    PlotProspect operator()(Vec2i plot) const;

    Vec2i Size;
    const OpenGround& Ground;
};

/// Judges plots for a field, which joins the others.
struct FieldProspects {
    PlotProspect operator()(Vec2i plot) const;

    MapObjectList Fields;
};

/// Judges plots for a building that serves others, and the directions in which its area can lie.
struct ServiceProspects {
    PlotProspect operator()(Vec2i plot) const;

    /// The one in which it does most. Of equal ones, the building's own wins.
    AoeLayout BestLayout(Vec2i plot) const;

    const IAoeBuilding& Service;
    MapObjectList Waiting;  ///< The buildings that lack it.
    CellMarks Unserved;     ///< The ground on which others could follow.

private:
    PlotProspect Judge(Vec2i plot, AoeLayout layout) const;
};

}  // namespace tarvello
