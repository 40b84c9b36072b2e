#pragma once

#include "model/city/ICityGrid.h"
#include "model/city/IMapContents.h"
#include "model/sectors/CitySector.h"

namespace tarvello {

/// One sector's map, and the only way by which objects enter, move on and leave it.
class ICityMap : public virtual IMapContents {
public:
    virtual ICityGrid& CityGrid() const = 0;

    /// Places the loaded objects, a few at a time. On a map that is initialised already, it only calls back.
    virtual void InitMap(Callback<> completed) = 0;

    /// Places a new building and starts its construction.
    virtual void MountObject(MapObjectPtr object, Vec2i cell) = 0;

    /// Leaves out the pieces whose cell is taken.
    virtual void MountRoads(MapObjectList roads) = 0;
    virtual void DeleteRoad(std::vector<Id_IMapObject> roads, Callback<> completed) = 0;
    virtual void MoveMapObject(Vec2i oldCell, Vec2i newCell, MapObjectPtr object) = 0;

    // These tell the server nothing.
    virtual void RemoveMapObject(MapObjectPtr object) = 0;
    void RemoveMapObjectById(Id_IMapObject mapId) { RemoveMapObject(GetMapObject(mapId)); }
    void RemoveMapObjectOnCell(Vector2F position) { RemoveMapObject(GetMapObject(position)); }
    virtual void ClearMap() = 0;
    virtual void ClearMapView() = 0;

    MapObjectPtr GetMapObject(Id_IMapObject mapId) const { return FindMapObject(mapId); }
    MapObjectPtr GetMapObject(Vector2F position) const { return CityGrid().GetMapObject(position); }

    template <class T = IMapObject>
    std::shared_ptr<T> GetMapObjectById(Id_IMapObject mapId) const {
        return std::dynamic_pointer_cast<T>(GetMapObject(mapId));
    }

    virtual int GetMapObjectsCountByType(MapObjectintTypes kind) const = 0;

    /// In the world, roads aside.
    virtual Vector2F GetAverageBuildingsPosition() const = 0;

    tarvello::MapSize MapSize;
    Id_IUserCity UserCityId;
    BusinessSectorsTypes BusinessSector = BusinessSectorsTypes::Global;
    CitySubLockedMap SubLockedMap;
};

}  // namespace tarvello
