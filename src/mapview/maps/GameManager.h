/*
 * Declares the single place where other code turns a sector, a world point or an object into a
 * map, a view or a list of objects. Views add themselves through the register methods, and maps
 * arrive through a signal when loading finishes, so the lookups give null or no value until then.
 * The private helpers share one search path between kinds and building types, and between sector
 * maps and the Global map.
 */
#pragma once

#include "model/city/IGameManager.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IMapContents;
struct FinishApplicationInitSignal;
struct LoadCityMapCommandData;
struct SignalOnApplicationPause;
struct SignalOnCityMapLoaded;
struct SignalOnFinishLoadCityMapSequence;
struct SignalOnMapObjectChangedSelect;
struct SignalOnUserBusinessSectorsUpdate;

/// Keeps the loaded maps, the views that have registered, and the selection.
class GameManager final : public IGameManager, public Injectable {
public:
    using IGameManager::GetMap;
    using IGameManager::GetMapView;

    IGameCameraModel& CurrentGameCamera() const override { return *jCurrentGameCamera; }
    IGlobalCityMap* GlobalCityMap() const override;
    // A live reference, so later registrations show up in it. An entry may hold no view, which is
    // why the loops in this class test each one before use.
    const OrderedMap<BusinessSectorsTypes, Ref<CityMapView>>& CityMapViews() const override { return _cityMapViews; }
    GlobalCityMapView* GetGlobalCityMapView() const override { return _globalCityMapView.Get(); }
    bool IsApplicationLoaded() const override { return _isApplicationLoaded; }
    bool IsApplicationPaused() const { return _isApplicationPaused; }
    MapObjectPtr CurrentSelectedMapObject() const;

    ICityMap* GetMap(BusinessSectorsTypes sector) const override;
    ICityMap* GetMap(Vec3 worldPosition) const override;
    CityMapView* GetMapView(BusinessSectorsTypes sector) const override;
    MapObjectView* GetMapObjectView(const MapObjectPtr& object) const override;

    // Gives the first match in the sector, or else the first desk on the Global map that serves
    // it.
    MapObjectPtr FindMapObjectOnMapByType(BusinessSectorsTypes sector, MapObjectintTypes kind) const override;
    MapObjectPtr FindMapObjectOnMapByType(BusinessSectorsTypes sector, MapObjectintTypes kind,
                                          Id_IMapObjectType objectId) const override;
    // No value and an empty list differ: only the first makes the search go on to the Global map.
    MaybeList FindAllMapObjectsOnMapByType(BusinessSectorsTypes sector, MapObjectintTypes kind) const override;
    MaybeList FindAllMapObjectsOnMapByType(BusinessSectorsTypes sector, Id_IMapObjectType type) const override;
    MapObjectList FindAllMapObjectsOnMapByType(MapObjectintTypes kind) const override;
    MapObjectList GetMapObjectsById(Id_IMapObjectType type) const override;
    // Builds the whole list to count it, so keep the result instead of asking repeatedly.
    int GetMapObjectsCountInCity(Id_IMapObjectType type) const override;

    void RegisterMapView(CityMapView& view) override;
    void RegisterGlobalCityMapView(GlobalCityMapView& view) override;
    // Takes down the sector views but keeps the loaded maps, whereas `ClearAll` also empties and
    // forgets the maps and clears the Global one.
    void ClearMapViews() override;
    void ClearAll() override;
    void DeselectRoads() override;

private:
    void PostConstruct() override;
    void OnSelectChanged(MapObjectView& view, bool isSelected);
    void FinishSequence(const std::shared_ptr<LoadCityMapCommandData>& data);

    // The lists hold a null for each map without a match.
    MapObjectList FirstOnEachMap(MapObjectintTypes kind) const override;
    MapObjectList FirstOnEachMap(Id_IMapObjectType type) const override;
    MapObjectPtr FindAnywhere(Id_IMapObject mapId) const override;
    const IMapContents* ContentsOf(BusinessSectorsTypes sector) const;
    MaybeList GlobalDesksFor(BusinessSectorsTypes sector, MapObjectintTypes kind) const;

    // A key is a kind or a building type.
    MapObjectList FirstWithKey(auto key) const;
    // Like `FirstWithKey`, these are templates because of `auto`, and their bodies are in the
    // .cpp, so they can be called only from there.
    MaybeList AllInSector(BusinessSectorsTypes sector, auto key) const;
    MapObjectList AllInCity(auto key) const;

    Inject<IGameCameraModel> jCurrentGameCamera{this};
    Inject<SignalOnCityMapLoaded> jSignalOnCityMapLoaded{this};
    Inject<SignalOnMapObjectChangedSelect> jSignalOnMapObjectChangedSelect{this};
    Inject<SignalOnUserBusinessSectorsUpdate> jSignalOnUserBusinessSectorsUpdate{this};
    Inject<FinishApplicationInitSignal> jOnFinishApplicationInitSignal{this};
    Inject<SignalOnApplicationPause> jSignalOnApplicationPause{this};
    Inject<SignalOnFinishLoadCityMapSequence> jSignalOnFinishLoadCityMapSequence{this};

    // Filled by `FinishSequence` and emptied by `ClearAll`. It is separate from the maps that
    // `CurrentUserCity` holds, so a search through one may find what the other does not have yet.
    OrderedMap<BusinessSectorsTypes, std::shared_ptr<ICityMap>> _loadedCityMaps;
    // No method of this class removes an entry, `ClearAll` included.
    OrderedMap<BusinessSectorsTypes, Ref<CityMapView>> _cityMapViews;
    Ref<GlobalCityMapView> _globalCityMapView;
    // Turns true once and is not reset, unlike the pause flag, which follows its signal both ways.
    bool _isApplicationLoaded = false;
    bool _isApplicationPaused = false;
};

}  // namespace tarvello
