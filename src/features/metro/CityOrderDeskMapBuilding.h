/*
 * A map building of the CityOrderDesk kind that counts as functional whatever its state, with no
 * condition to meet first.
 */
#pragma once

#include "model/buildings/MapBuilding.h"

namespace tarvello {

class ICityOrderDeskMapBuilding : public virtual IMapBuilding {};

/// The metro station.
class CityOrderDeskMapBuilding final
    : public BuildingOfKind<MapObjectintTypes::CityOrderDesk, ICityOrderDeskMapBuilding> {
public:
    bool IsFunctional() const override { return true; }
};

}  // namespace tarvello
