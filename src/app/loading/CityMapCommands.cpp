/*
 * Loads a city and puts it in place, as commands that pass their results on through one
 * LoadCityMapCommandData. The loading commands fill it with the Global map and the sectors' maps;
 * the init commands move these into the current user city and start them. Steps that wait for the
 * server or for a signal call Retain and end with Release, so each path to the end of such a step
 * must reach Release.
 */
#include "app/loading/CityMapCommands.h"

#include "mapview/maps/CityMapView.h"
#include "model/city/CitySignals.h"
#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "model/city/IGlobalCityMap.h"
#include "model/city/IUserCity.h"
#include "model/player/IPlayerProfile.h"
#include "model/sectors/ICitySectorService.h"
#include "model/services/ICityAoeService.h"
#include "net/IServerCommunicator.h"

namespace tarvello {

namespace {

const Id_IBusinessSector GlobalSector = GetBusinessSectorId(BusinessSectorsTypes::Global);

}  // namespace

void LoadGlobalCityMapCommand::Execute() {
    Retain();
    const auto store = [this](std::shared_ptr<IGlobalCityMap> map) {
        jCommandInData->GlobalCityMap = std::move(map);
        Release();
    };
    jServerCommunicator->LoadGlobalCityMap(jCommandInData->PlayerProfileId, GlobalSector, {this, store});
}

void LoadCityMapCommand::Execute() {
    Retain();
    // Runs before the requests go out, so it is the maps the views still hold that get cleared.
    // Views without a model are passed over.
    for (const auto& [sector, view] : jGameManager->CityMapViews()) {
        if (view && view->CityMapModel()) view->CityMapModel()->ClearMapView();
    }

    LoadCityMapCommandData& data = *jCommandInData;
    // Emptied before the first request, because TryFinish counts these maps to tell whether all
    // have arrived.
    data.LoadedCityMaps = {};
    const auto storeLand = [this](const CitySubLockedMap& land) {
        _subLockedMap = land;
        TryFinish();
    };
    jServerCommunicator->LoadSubSectors(data.CityId, {this, storeLand});
    for (const BusinessSectorsTypes sector : data.AvailableBusinessSectors) {
        jServerCommunicator->LoadBusinessSectorMap(
            {data.CityId, data.PlayerProfileId, sector, {this, &LoadCityMapCommand::OnMapLoaded}});
    }
}

void LoadCityMapCommand::OnMapLoaded(Id_IUserCity, std::shared_ptr<ICityMap> map, Id_IPlayerProfile,
                                     BusinessSectorsTypes sector) {
    jCommandInData->LoadedCityMaps.Set(sector, std::move(map));
    TryFinish();
}

void LoadCityMapCommand::TryFinish() {
    const LoadCityMapCommandData& data = *jCommandInData;
    // Land and maps may arrive in any order, so each arrival ends up here. With three sectors
    // asked for, the step goes on only once the land and three maps are there.
    if (!_subLockedMap || data.LoadedCityMaps.size() < data.AvailableBusinessSectors.size()) return;
    for (const auto& [sector, map] : data.LoadedCityMaps) SetSectors(sector, *map);
    Release();
}

void LoadCityMapCommand::SetSectors(BusinessSectorsTypes sector, ICityMap& map) {
    std::vector<CityLockedSectorPtr>& land = map.SubLockedMap.LockedSectors;
    // Copies the whole city's land and then drops the plots of other sectors; the full list must
    // stay whole for the next map. Of five plots, three in Town and two in Farm, the Town map
    // keeps three, Farm two and HeavyIndustry none.
    land = _subLockedMap->LockedSectors;
    std::erase_if(land, [sector](const auto& plot) { return ToBusinessSectorType(plot->BusinessSectorId) != sector; });
    if (jCitySectorService->SectorAreas(sector)) jCitySectorService->UpdateLockedMap(map.MapSize, land, sector);
}

void InitUserCityCommand::Execute() {
    // The init commands write through CurrentUserCity, so this has to run before them.
    jGameManager->CurrentUserCity = jPlayerProfile->UserCity;
}

void InitGlobalCityMapCommand::Execute() {
    jCityMapViewInitializedSignal->AddOnce(this, [this](BusinessSectorsTypes sector) {
        if (sector == BusinessSectorsTypes::Global) Release();
    });

    const LoadCityMapCommandData& data = *jCommandInData;
    data.GlobalCityMap->Init(data.PlayerProfileId, data.CityId, GlobalSector);
    jGameManager->CurrentUserCity->GlobalCityMap = data.GlobalCityMap;
    Retain();
}

void InitCityMapCommand::Execute() {
    Retain();

    auto& cityMaps = jGameManager->CurrentUserCity->CityMaps;
    cityMaps.clear();
    for (const auto& [sector, map] : jCommandInData->LoadedCityMaps) {
        map->BusinessSector = sector;
        cityMaps.push_back(map);
    }
    jGameManager->CurrentProfileId = jCommandInData->PlayerProfileId;

    // Set before the first InitMap, since a map may report back during that very call. Three maps
    // count down 3, 2, 1, 0, and only the last report goes on.
    _cityMapsToLoad = cityMaps.size();
    for (const auto& map : cityMaps) map->InitMap({this, &InitCityMapCommand::OnMapInitialized});
}

void InitCityMapCommand::OnMapInitialized() {
    if (--_cityMapsToLoad > 0) return;

    // Listeners get their own copy of the data, though its pointers still lead to the same maps.
    jSignalOnFinishLoadCityMapSequence->Dispatch(std::make_shared<LoadCityMapCommandData>(*jCommandInData));
    jCityAoeService->Init();
    // Hooked up before LoadAoeData, so that even an immediate answer ends the command.
    jCityAoeService->OnCityAoeDataReceived.AddOnce(this, &InitCityMapCommand::Release);
    jCityAoeService->LoadAoeData();
}

}  // namespace tarvello
