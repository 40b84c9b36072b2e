#pragma once

#include "model/buildings/MapBuilding.h"
#include "panels/warehouse/IWarehouseMapObject.h"

namespace tarvello {

/// Its level decides how much the player can store.
class WarehouseMapObject final : public BuildingOfKind<MapObjectintTypes::Warehouse, IWarehouseMapObject> {
public:
    void Describe(Fields& fields) override;
    int CurrentCapacity() const override;

private:
    void InitFromPrototype(const IMapObject& prototype) override;
    void CopyMembersTo(MMapObject& copy) const override;
};

}  // namespace tarvello
