#pragma once

#include "model/buildings/IMapBuilding.h"

namespace tarvello {

/// A road's level says what sort of tile it is. The player draws, and may remove, only simple ones.
NAMED_ENUM(RoadLevelType, Simple = 0, Bridge = 100, HardRoad = 150, OrderDeskCrossExit = 151,
           OrderDeskExitToFakeMainRoad = 152, EnterPoint = 200);

class IRoad : public virtual IMapBuilding {};
class IIntercityRoad : public virtual IMapBuilding {};

}  // namespace tarvello
