/*
 * Defines the concrete buildings that add a kind and an interface to the common base and otherwise
 * inherit its behaviour; the trading market alone overrides a rule.
 */
#pragma once

#include "model/buildings/MapBuilding.h"

namespace tarvello {

// What these do is in their panels and services.
class CinemaMapObject final : public BuildingOfKind<MapObjectintTypes::Cinema, ICinemaBuilding> {};
class MBurgerBuilding final : public BuildingOfKind<MapObjectintTypes::Burger, IBurgerBuilding> {};
class MLaboratory final : public BuildingOfKind<MapObjectintTypes::Laboratory, ILaboratory> {};
class MTradingShopBuilding final : public BuildingOfKind<MapObjectintTypes::TradingShop, ITradingShopBuilding> {};

class TradingMarketBuilding final : public BuildingOfKind<MapObjectintTypes::TradingMarket, ITradingMarketBuilding> {
public:
    // Replaces the base check entirely: construction, confirmation, road and player level don't
    // count here.
    bool IsFunctional() const override { return !IsLocked; }
};

}  // namespace tarvello
