/*
 * Carries the warehouse's capacity through loading, prototypes and copies, and applies it to the
 * player's stock.
 */
#include "panels/warehouse/WarehouseMapObject.h"

#include "model/player/IPlayerResources.h"
#include "platform/json/Fields.h"

namespace tarvello {

void WarehouseMapObject::Describe(Fields& fields) {
    MapBuilding::Describe(fields);
    fields("max_capacity", MaxCapacity);
}

int WarehouseMapObject::CurrentCapacity() const {
    return Resources().ProductsCount();
}

void WarehouseMapObject::InitFromPrototype(const IMapObject& prototype) {
    MapBuilding::InitFromPrototype(prototype);
    // A prototype of another kind leaves the present capacity as it is.
    if (const auto* level = dynamic_cast<const IWarehouseMapObject*>(&prototype)) MaxCapacity = level->MaxCapacity;
    // Must follow the line above, as it passes on the new limit.
    Resources().InitProducts(std::nullopt, MaxCapacity);
}

void WarehouseMapObject::CopyMembersTo(MMapObject& copy) const {
    MapBuilding::CopyMembersTo(copy);
    // Relies on the copy being a WarehouseMapObject too, since the cast is unchecked.
    static_cast<WarehouseMapObject&>(copy).MaxCapacity = MaxCapacity;
}

}  // namespace tarvello
