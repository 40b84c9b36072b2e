#pragma once

#include "core/values/ModelIds.h"

namespace tarvello {

/// An id that code knows by name. It also passes for the bare number, which the server's side of a test takes.
template <class T>
struct KnownId : Id<T> {
    constexpr KnownId(int value) : Id<T>(value) {}
    constexpr operator int() const { return this->Value; }
};

// A list is used twice: as constants, and as a table of names and values, which a test holds against the balance.
#define KNOWN_IDS(Table, T, ...)                                                                  \
    static constexpr KnownId<T> __VA_ARGS__;                                                      \
    static EnumTable Table() {                                                                    \
        return {#__VA_ARGS__, false, [] { [[maybe_unused]] const EnumTable::Note __VA_ARGS__; }}; \
    }                                                                                             \
    static_assert(true)

/// The buildings and products that code calls by name. The names are the balance's own.
struct Known {
    KNOWN_IDS(NamedBuildings, IMapObjectType, Warehouse = 27, CityHall = 28, Road = 31, Apartments = 56,
              FoodSupply = 57, Hospital = 58, School = 69, Park = 71, Theatre = 72, Smelter = 97, Sawmill = 98,
              Brickworks = 99, CarPlant = 102, IronMine = 105, Quarry = 106, LumberCamp = 107, FlourMill = 120,
              Bakery = 121, Field = 127, Metro = 135, Seaport = 140, Duplex = 142, Cottage = 143, Villa = 145,
              Tower = 146, WindTurbine = 147, PowerPlant = 148, Casino = 150, Restaurant = 151, Cinema = 152,
              Market = 153, Bazaar = 156);

    KNOWN_IDS(NamedProducts, Product, IronOre = 157, Stone = 158, Logs = 159, CopperOre = 162, Coal = 163, Wheat = 177,
              Flour = 178, Corn = 179, Carrot = 180, Bread = 189, RoofTiles = 326, IronBar = 327, Planks = 330,
              Bricks = 331, Glass = 332, Nails = 334, Furniture = 337, Plastic = 338, Engine = 340, LandDeed = 424,
              Paint = 427, Sandwich = 501, Pizza = 503);
};

}  // namespace tarvello
