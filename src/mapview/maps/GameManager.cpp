/*
 * Answers lookups over the city's maps and their views, and keeps the current selection in step
 * with the selection signal. Models come from two places: `CurrentUserCity` serves searches by
 * sector and across the city, while `_loadedCityMaps`, filled when a load sequence finishes,
 * serves the per-map and by-id searches and the clearing. Views are found only after they have
 * registered. A sector search that finds no list of its own falls back to the Global map, for
 * desks only or for everything, depending on the key.
 */
#include "mapview/maps/GameManager.h"

#include "core/game/ApplicationSignals.h"
#include "features/seaport/IOrderDeskMapBuilding.h"
#include "mapview/MapObjectView.h"
#include "mapview/MapViewSignals.h"
#include "mapview/maps/CityMapView.h"
#include "mapview/maps/GlobalCityMapView.h"
#include "model/city/CityLoadingSignals.h"
#include "model/city/CitySignals.h"
#include "model/city/ICityMap.h"
#include "model/city/IGlobalCityMap.h"
#include "model/city/IUserCity.h"
#include "platform/values/Find.h"

namespace tarvello {

namespace {

// Null stands both for no list and for an empty one.
MapObjectPtr FirstOf(const IGameManager::MaybeList& list) {
    return list && !list->empty() ? list->front() : nullptr;
}

}  // namespace

void GameManager::PostConstruct() {
    jSignalOnMapObjectChangedSelect->AddListener(this, &GameManager::OnSelectChanged);
    jSignalOnFinishLoadCityMapSequence->AddListener(this, &GameManager::FinishSequence);
    jOnFinishApplicationInitSignal->AddOnce(this, [this] { _isApplicationLoaded = true; });
    jSignalOnApplicationPause->AddListener(this, [this](bool paused) { _isApplicationPaused = paused; });
}

// A deselect counts only when it comes from the view that is selected now. If B is selected before
// A reports its deselect, B stays selected.
void GameManager::OnSelectChanged(MapObjectView& view, bool isSelected) {
    if (isSelected) {
        CurrentSelectedObjectView = view;
    } else if (CurrentSelectedObjectView == &view) {
        CurrentSelectedObjectView = nullptr;
    }
}

MapObjectPtr GameManager::CurrentSelectedMapObject() const {
    return CurrentSelectedObjectView ? CurrentSelectedObjectView->MapObjectModel() : nullptr;
}

// The maps are stored before either signal goes out, so listeners can already find objects through
// `FindAnywhere` or `FirstOnEachMap`.
void GameManager::FinishSequence(const std::shared_ptr<LoadCityMapCommandData>& data) {
    for (const auto& [sector, map] : data->LoadedCityMaps) _loadedCityMaps.Set(sector, map);
    jSignalOnCityMapLoaded->Dispatch(CurrentProfileId, CurrentUserCity.get(), nullptr);
    jSignalOnUserBusinessSectorsUpdate->Dispatch(data->AvailableBusinessSectors);
}

IGlobalCityMap* GameManager::GlobalCityMap() const {
    return CurrentUserCity ? CurrentUserCity->GlobalCityMap.get() : nullptr;
}

ICityMap* GameManager::GetMap(BusinessSectorsTypes sector) const {
    return CurrentUserCity ? CurrentUserCity->GetBusinessSectorById(sector) : nullptr;
}

// The point is tested against the registered views, so a map without a view is not found here even
// when its model is loaded. The first view that contains the point wins.
ICityMap* GameManager::GetMap(Vec3 worldPosition) const {
    for (const auto& [sector, view] : _cityMapViews) {
        if (view && view->Contains(worldPosition)) return view->CityMapModel();
    }
    return nullptr;
}

CityMapView* GameManager::GetMapView(BusinessSectorsTypes sector) const {
    return _cityMapViews.ValueOr(sector).Get();
}

// Objects of the Global sector have their views in the global view, all others in the view of
// their own sector. Null when that view has not registered.
MapObjectView* GameManager::GetMapObjectView(const MapObjectPtr& object) const {
    if (!object) return nullptr;
    if (ToBusinessSectorType(object->SectorId) == BusinessSectorsTypes::Global) {
        return _globalCityMapView ? _globalCityMapView->GetView(object->MapID) : nullptr;
    }
    const CityMapView* map = GetMapView(object->SectorId);
    return map ? map->GetMapObjectById(object->MapID) : nullptr;
}

// Lets the searches treat the Global map and a sector's map alike. Null while there is no city.
const IMapContents* GameManager::ContentsOf(BusinessSectorsTypes sector) const {
    if (sector == BusinessSectorsTypes::Global) return GlobalCityMap();
    return GetMap(sector);
}

// Returns a copy, so a caller may filter the result without touching the map's own list. No value
// means that there was no map or no list; an empty list from the map is passed on as a value.
IGameManager::MaybeList GameManager::AllInSector(BusinessSectorsTypes sector, auto key) const {
    const IMapContents* map = ContentsOf(sector);
    const MapObjectList* found = map ? map->FindAllMapObjects(key) : nullptr;
    return found ? MaybeList{*found} : std::nullopt;
}

// A `CityOrderDesk` serves whichever sector asks, so the sector is not compared. An `OrderDesk`
// must name the sector: of three on the Global map with one for this sector, one is returned, and
// with none for it the result is an empty list, not a missing one.
IGameManager::MaybeList GameManager::GlobalDesksFor(BusinessSectorsTypes sector, MapObjectintTypes kind) const {
    if (kind == MapObjectintTypes::CityOrderDesk) return AllInSector(BusinessSectorsTypes::Global, kind);
    if (kind != MapObjectintTypes::OrderDesk || !GlobalCityMap()) return std::nullopt;

    MapObjectList desks = AllInSector(BusinessSectorsTypes::Global, kind).value_or(MapObjectList{});
    std::erase_if(desks, [sector](const MapObjectPtr& object) {
        const auto desk = object->As<IOrderDeskMapBuilding>();
        return !desk || desk->OrderDeskSectorType() != sector;
    });
    return desks;
}

MapObjectPtr GameManager::FindMapObjectOnMapByType(BusinessSectorsTypes sector, MapObjectintTypes kind) const {
    const IMapContents* map = ContentsOf(sector);
    const MapObjectPtr found = map ? map->FindMapObject(kind) : nullptr;
    return found ? found : FirstOf(GlobalDesksFor(sector, kind));
}

// The desks on the Global map are considered only when the sector has no list of this kind. If it
// has one without `objectId`, the search ends there.
MapObjectPtr GameManager::FindMapObjectOnMapByType(BusinessSectorsTypes sector, MapObjectintTypes kind,
                                                   Id_IMapObjectType objectId) const {
    const MapObjectList all = FindAllMapObjectsOnMapByType(sector, kind).value_or(MapObjectList{});
    return FindPointerBy(all, &IMapObject::ObjectTypeID, objectId);
}

// Only a missing list brings in the desks. An empty list returned by the sector's map stands as
// the answer.
IGameManager::MaybeList GameManager::FindAllMapObjectsOnMapByType(BusinessSectorsTypes sector,
                                                                  MapObjectintTypes kind) const {
    MaybeList found = AllInSector(sector, kind);
    return found ? found : GlobalDesksFor(sector, kind);
}

// Unlike the search by kind, this falls back to the Global map for any type, not just for desks.
IGameManager::MaybeList GameManager::FindAllMapObjectsOnMapByType(BusinessSectorsTypes sector,
                                                                  Id_IMapObjectType type) const {
    MaybeList found = AllInSector(sector, type);
    return found ? found : AllInSector(BusinessSectorsTypes::Global, type);
}

// A map that returns no list adds nothing: lists of two, none and three give five objects.
MapObjectList GameManager::AllInCity(auto key) const {
    MapObjectList found;
    if (!CurrentUserCity) return found;
    for (const auto& map : CurrentUserCity->CityMaps) {
        const MapObjectList* objects = map->FindAllMapObjects(key);
        if (objects) std::ranges::copy(*objects, std::back_inserter(found));
    }
    return found;
}

MapObjectList GameManager::FindAllMapObjectsOnMapByType(MapObjectintTypes kind) const {
    return AllInCity(kind);
}

MapObjectList GameManager::GetMapObjectsById(Id_IMapObjectType type) const {
    return AllInCity(type);
}

int GameManager::GetMapObjectsCountInCity(Id_IMapObjectType type) const {
    return static_cast<int>(GetMapObjectsById(type).size());
}

// The result is not filtered: each map gives one entry, null where it has no such object, with the
// Global map last. Three loaded maps and a Global map give four entries, so callers must test each
// one.
MapObjectList GameManager::FirstWithKey(auto key) const {
    MapObjectList found;
    for (const auto& [sector, map] : _loadedCityMaps) found.push_back(map->FindMapObject(key));
    if (const IGlobalCityMap* global = GlobalCityMap()) found.push_back(global->FindMapObject(key));
    return found;
}

MapObjectList GameManager::FirstOnEachMap(MapObjectintTypes kind) const {
    return FirstWithKey(kind);
}

MapObjectList GameManager::FirstOnEachMap(Id_IMapObjectType type) const {
    return FirstWithKey(type);
}

// Loaded sector maps are asked before the Global map, and the first match ends the search.
MapObjectPtr GameManager::FindAnywhere(Id_IMapObject mapId) const {
    for (const auto& [sector, map] : _loadedCityMaps) {
        if (MapObjectPtr found = map->GetMapObject(mapId)) return found;
    }
    return GlobalCityMap() ? GlobalCityMap()->FindMapObject(mapId) : nullptr;
}

// The sector is read once, here, so a view must know its sector before it registers.
void GameManager::RegisterMapView(CityMapView& view) {
    _cityMapViews.TryAdd(view.BusinessSector(), view);
}

void GameManager::RegisterGlobalCityMapView(GlobalCityMapView& view) {
    _globalCityMapView = view;
}

// Only the views go. The models and `_loadedCityMaps` stay, and the global view is left alone.
void GameManager::ClearMapViews() {
    for (const auto& map : _loadedCityMaps.Values()) map->ClearMapView();
}

// Each map drops its view before its contents, so the views are taken down while the objects they
// show still exist. The Global map follows the same order. Registered views keep their entries.
void GameManager::ClearAll() {
    for (const auto& map : _loadedCityMaps.Values()) {
        map->ClearMapView();
        map->ClearMap();
    }
    _loadedCityMaps.clear();
    if (_globalCityMapView) _globalCityMapView->Clear();
    if (IGlobalCityMap* global = GlobalCityMap()) global->Clear();
}

void GameManager::DeselectRoads() {
    for (const auto& [sector, view] : _cityMapViews) {
        if (view) view->DeselectRoads();
    }
}

}  // namespace tarvello
