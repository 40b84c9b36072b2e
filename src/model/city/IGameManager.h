#pragma once

#include <optional>

#include "model/objects/IMapObject.h"
#include "platform/math/Vectors.h"

namespace tarvello {

class CityMapView;
class GlobalCityMapView;
class ICityMap;
class IGameCameraModel;
class IGlobalCityMap;
class MapObjectView;

/// Where the rest of the game finds the player's loaded city, its maps and their views. A search finds nothing, rather
/// than fails, when a map, a view or an object is missing.
class IGameManager {
public:
    /// No list at all is a different answer from an empty one: only then is the Global map searched instead.
    using MaybeList = std::optional<MapObjectList>;

    virtual ~IGameManager() = default;

    virtual IGameCameraModel& CurrentGameCamera() const = 0;
    virtual IGlobalCityMap* GlobalCityMap() const = 0;
    virtual const OrderedMap<BusinessSectorsTypes, Ref<CityMapView>>& CityMapViews() const = 0;
    virtual GlobalCityMapView* GetGlobalCityMapView() const = 0;

    /// True from the end of the start-up, before the post-loading actions.
    virtual bool IsApplicationLoaded() const = 0;

    virtual ICityMap* GetMap(BusinessSectorsTypes sector) const = 0;
    virtual ICityMap* GetMap(Vec3 worldPosition) const = 0;
    ICityMap* GetMap(Id_IBusinessSector sector) const { return GetMap(ToBusinessSectorType(sector)); }

    virtual CityMapView* GetMapView(BusinessSectorsTypes sector) const = 0;
    CityMapView* GetMapView(Id_IBusinessSector sector) const { return GetMapView(ToBusinessSectorType(sector)); }
    virtual MapObjectView* GetMapObjectView(const MapObjectPtr& object) const = 0;

    // In one sector. The seaport and the metro stand on the Global map, and are found there for the sector they serve.
    virtual MapObjectPtr FindMapObjectOnMapByType(BusinessSectorsTypes sector, MapObjectintTypes kind) const = 0;
    virtual MapObjectPtr FindMapObjectOnMapByType(BusinessSectorsTypes sector, MapObjectintTypes kind,
                                                  Id_IMapObjectType objectId) const = 0;
    virtual MaybeList FindAllMapObjectsOnMapByType(BusinessSectorsTypes sector, MapObjectintTypes kind) const = 0;
    virtual MaybeList FindAllMapObjectsOnMapByType(BusinessSectorsTypes sector, Id_IMapObjectType type) const = 0;

    MapObjectView* FindMapObjectViewOnMapByType(BusinessSectorsTypes sector, MapObjectintTypes kind,
                                                std::same_as<Id_IMapObjectType> auto... objectId) const {
        return GetMapObjectView(FindMapObjectOnMapByType(sector, kind, objectId...));
    }

    // On every sector's map, but not the Global one.
    virtual MapObjectList FindAllMapObjectsOnMapByType(MapObjectintTypes kind) const = 0;
    virtual MapObjectList GetMapObjectsById(Id_IMapObjectType type) const = 0;
    virtual int GetMapObjectsCountInCity(Id_IMapObjectType type) const = 0;

    // On every sector's map in the order of their loading, and then on the Global one.

    template <class T = IMapObject>
    std::shared_ptr<T> FindMapObjectByType(MapObjectintTypes kind) const {
        return FirstThatIs<T>(FirstOnEachMap(kind));
    }

    template <class T = IMapObject>
    std::shared_ptr<T> FindMapObjectByTypeId(Id_IMapObjectType type) const {
        return FirstThatIs<T>(FirstOnEachMap(type));
    }

    template <class T = IMapObject>
    std::shared_ptr<T> FindMapObjectById(Id_IMapObject mapId) const {
        return std::dynamic_pointer_cast<T>(FindAnywhere(mapId));
    }

    template <class T>
    T* FindMapObjectView(MapObjectintTypes kind) const {
        return dynamic_cast<T*>(GetMapObjectView(FindMapObjectByType(kind)));
    }

    /// The first view of a sector stays.
    virtual void RegisterMapView(CityMapView& view) = 0;
    virtual void RegisterGlobalCityMapView(GlobalCityMapView& view) = 0;
    virtual void ClearMapViews() = 0;
    virtual void ClearAll() = 0;
    virtual void DeselectRoads() = 0;

    std::shared_ptr<IUserCity> CurrentUserCity;
    Id_IPlayerProfile CurrentProfileId;
    Ref<MapObjectView> CurrentSelectedObjectView;
    bool IsMapObjectSelectEnable = true;

private:
    virtual MapObjectList FirstOnEachMap(MapObjectintTypes kind) const = 0;
    virtual MapObjectList FirstOnEachMap(Id_IMapObjectType type) const = 0;
    virtual MapObjectPtr FindAnywhere(Id_IMapObject mapId) const = 0;

    template <class T>
    static std::shared_ptr<T> FirstThatIs(const MapObjectList& candidates) {
        for (const MapObjectPtr& candidate : candidates) {
            if (auto match = std::dynamic_pointer_cast<T>(candidate)) return match;
        }
        return nullptr;
    }
};

}  // namespace tarvello
