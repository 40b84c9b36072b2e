/*
 * Ties the casino's map object type to a building interface that adds no members.
 */
#pragma once

#include "model/buildings/MapBuilding.h"

namespace tarvello {

class ICasinoBuilding : public virtual IMapBuilding {};

class MCasinoBuilding final : public BuildingOfKind<MapObjectintTypes::Casino, ICasinoBuilding> {};

}  // namespace tarvello
