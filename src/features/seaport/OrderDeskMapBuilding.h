/*
 * Declares the seaport as a map building that reports itself functional without consulting any
 * state of its own.
 */
#pragma once

#include "features/seaport/IOrderDeskMapBuilding.h"
#include "model/buildings/MapBuilding.h"

namespace tarvello {

/// The seaport.
class OrderDeskMapBuilding final : public BuildingOfKind<MapObjectintTypes::OrderDesk, IOrderDeskMapBuilding> {
public:
    bool IsFunctional() const override { return true; }
};

}  // namespace tarvello
