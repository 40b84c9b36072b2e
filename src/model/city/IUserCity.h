/*
 * Combines the city's plain data with lookups that an implementation supplies. The sector maps and
 * the Global map are held separately.
 */
#pragma once

#include "model/city/CityStatistics.h"

namespace tarvello {

class ICityMap;
class IGlobalCityMap;

/// The player's city. Its searches leave out the Global map.
class IUserCity {
public:
    virtual ~IUserCity() = default;
    virtual void Describe(Fields& fields) = 0;

    // The raw pointer passes on no ownership, so don't keep it beyond the map's life.
    virtual ICityMap* GetBusinessSectorById(BusinessSectorsTypes sector) const = 0;
    virtual MapObjectPtr GetMapObjectInCityByID(Id_IMapObject mapId) const = 0;
    virtual MapObjectPtr GetMapObjectInCityByType(MapObjectintTypes kind) const = 0;

    Id_IUserCity Id;
    std::string CityName;
    // The type is qualified because the member has the same name and hides it inside the class.
    tarvello::CityStatistics CityStatistics;
    int Happiness = 0;
    std::vector<std::shared_ptr<ICityMap>> CityMaps;
    std::shared_ptr<IGlobalCityMap> GlobalCityMap;
};

}  // namespace tarvello
