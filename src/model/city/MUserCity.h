/*
 * Declares the city model that searches across its sector maps; it adds no data of its own, so the
 * maps and statistics come from IUserCity.
 */
#pragma once

#include "model/city/IUserCity.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class MUserCity final : public IUserCity, public Injectable {
public:
    void Describe(Fields& fields) override;
    ICityMap* GetBusinessSectorById(BusinessSectorsTypes sector) const override;
    MapObjectPtr GetMapObjectInCityByID(Id_IMapObject mapId) const override;
    MapObjectPtr GetMapObjectInCityByType(MapObjectintTypes kind) const override;
};

}  // namespace tarvello
