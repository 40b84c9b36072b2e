#pragma once

#include <memory>
#include <vector>

#include "core/values/Id.h"
#include "platform/values/Enum.h"
#include "platform/values/OrderedMap.h"

namespace tarvello {

class Fields;
class IMapBuilding;
class IMapObject;
class IMapObjectType;
class IPlayerProfile;
class IProduceSlot;
class IUserCity;
struct BusinessSector;
struct LockedSector;
struct Product;

/// One object on a map. Negative while a new object waits for the server to give it one.
using Id_IMapObject = Id<IMapObject>;

/// A building type, shared by all its instances and levels.
using Id_IMapObjectType = Id<IMapObjectType>;

using Id_IBusinessSector = Id<BusinessSector>;
using Id_ILockedSector = Id<LockedSector>;
using Id_IPlayerProfile = Id<IPlayerProfile>;
using Id_IProduceSlot = Id<IProduceSlot>;
using Id_IUserCity = Id<IUserCity>;
using Id_Product = Id<Product>;

using MapObjectPtr = std::shared_ptr<IMapObject>;
using MapBuildingPtr = std::shared_ptr<IMapBuilding>;
using MapObjectList = std::vector<MapObjectPtr>;
using ProductCounts = OrderedMap<Id_Product, int>;

/// A building type at one level: the key of a prototype.
struct MapObjectId {
    auto operator<=>(const MapObjectId&) const = default;
    std::string ToString() const { return fmt::format("Id: {}, Level: {}", Id, Level); }

    int Id = 0;
    int Level = 0;
};

/// The kind of a map object, which decides its class.
NAMED_ENUM(MapObjectintTypes, None = 0, DwellingHouse = 1, Factory = 2, Warehouse = 3, Road = 4, CityHall = 5,
           AgriculturalField = 6, HeadQuarter = 7, School = 10, FoodSupply = 11, PowerPlant = 12, Mine = 14,
           EntertainmentBuilding = 15, Police = 16, Cinema = 17, OrderDesk = 19, Decoration = 20, Laboratory = 21,
           CityOrderDesk = 22, Museum = 23, PowerStation = 24, Casino = 25, Burger = 26, TradingShop = 27,
           TradingMarket = 28, IntercityRoad = 29, Quests = 30, GroundBlock = 31, ServiceBuilding = 32, Hospital = 33);

NAMED_ENUM(BusinessSectorsTypes, Unsupported = -1, Global = 0, Town = 1, HeavyIndustry = 3, Farm = 5);

inline Id_IBusinessSector GetBusinessSectorId(BusinessSectorsTypes sector) {
    return Id_IBusinessSector{static_cast<int>(sector)};
}

inline BusinessSectorsTypes ToBusinessSectorType(Id_IBusinessSector id) {
    return static_cast<BusinessSectorsTypes>(id.Value);
}

constexpr std::array<BusinessSectorsTypes, 4> GetBuildingSectors() {
    using enum BusinessSectorsTypes;
    return {Global, Town, HeavyIndustry, Farm};
}

inline bool IsSupported(BusinessSectorsTypes sector) {
    return IsDefined(sector) && sector != BusinessSectorsTypes::Unsupported;
}

}  // namespace tarvello

template <>
struct std::hash<tarvello::MapObjectId> {
    size_t operator()(tarvello::MapObjectId id) const noexcept {
        return static_cast<uint32_t>(id.Level) ^ static_cast<uint32_t>(id.Id) * 397;
    }
};
