#pragma once

#include "model/buildings/MapBuilding.h"
#include "roads/IRoad.h"

namespace tarvello {

/// One tile of road. It is finished as soon as it is laid, and the server confirms it with the rest of its run.
class MRoad final : public BuildingOfKind<MapObjectintTypes::Road, IRoad> {
private:
    void FinishBuildingLocal() override { FinishBuilding(); }
    void FinishBuilding() override { EventOnMapObjectBuildFinished.Dispatch(shared_from_this()); }
};

class MIntercityRoad final : public BuildingOfKind<MapObjectintTypes::IntercityRoad, IIntercityRoad> {};

}  // namespace tarvello
