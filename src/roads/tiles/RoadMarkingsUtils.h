#pragma once

#include "roads/tiles/RoadTileTypes.h"

namespace tarvello {

class RoadMapObjectView;

namespace RoadMarkingsUtils {

/// A tile carries on the markings of the neighbours that have theirs already, so a road is painted alike from one
/// crossroads to the next.
RoadMarkingsType GetRoadTileMarkings(const RoadMapObjectView& road);

}  // namespace RoadMarkingsUtils

}  // namespace tarvello
