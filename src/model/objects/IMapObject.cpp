/*
 * Answers questions about a map object from its public fields, namely whether building lists show
 * its kind and which sector it serves, and wraps its map id for late reading.
 */
#include "model/objects/IMapObject.h"

#include "net/transport/RequestData.h"

namespace tarvello {

bool IsAvailableBuildingType(const IMapObject& object) {
    using enum MapObjectintTypes;
    constexpr std::array Unlisted{Road, CityHall, Warehouse, OrderDesk, Cinema, CityOrderDesk, HeadQuarter, Laboratory};
    return std::ranges::find(Unlisted, object.MapObjectType()) == Unlisted.end();
}

LazyParameter LazyMapId(IMapObject& object) {
    // The object must already be held by a shared_ptr, or shared_from_this throws here.
    return [kept = object.shared_from_this()] { return kept->GetMapIDString(); };
}

BusinessSectorsTypes ServedSector(const IMapObject& object) {
    const BusinessSectorsTypes own = ToBusinessSectorType(object.SectorId);
    if (own != BusinessSectorsTypes::Global) return own;
    // SectorIds of {Global, X} gives X; an empty list leaves Global.
    for (const BusinessSectorsTypes sector : object.SectorIds) {
        if (sector != BusinessSectorsTypes::Global) return sector;
    }
    return own;
}

}  // namespace tarvello
