/*
 * Gives the constructors their shared steps: making a model the server has not numbered yet, and
 * finding the city map behind the held model or a screen point.
 */
#include "mapview/placing/BaseConstructor.h"

#include "mapview/IMapObjectsGenerator.h"
#include "model/city/IGameManager.h"

namespace tarvello {

void BaseConstructor::SwitchOffBuildingMode() {
    // Cleared first, so that the override of SetBuildModeEnabled already sees it false.
    IsBuildNewBuilding = false;
    SetBuildModeEnabled(false);
}

MapObjectPtr BaseConstructor::NewModel(Id_IMapObjectType type, BusinessSectorsTypes sector) {
    MapObjectPtr model = jMapObjectsGenerator->GetMapObjectModel(type, 0);
    if (!model) return nullptr;
    // Taken after the null check, so an unknown type uses up no id.
    model->MapID = jTemporaryMapIds->Next();
    model->SectorId = GetBusinessSectorId(sector);
    return model;
}

ICityMap* BaseConstructor::CityMap() const {
    const MapObjectPtr model = SelectedModel();
    return model ? jGameManager->GetMap(model->SectorId) : nullptr;
}

std::optional<RayHit> BaseConstructor::RaycastGround(Vec2 screenPoint) const {
    return jScene->System<Picking>().RaycastScreen(screenPoint, Layer{"Ground"});
}

auto BaseConstructor::RaycastCityMap(Vec2 screenPoint) const -> std::optional<CityMapHit> {
    const std::optional<RayHit> hit = RaycastGround(screenPoint);
    // A miss of the ground and a point outside the maps both end up as null here.
    ICityMap* map = hit ? jGameManager->GetMap(hit->Point) : nullptr;
    if (!map) return std::nullopt;
    return CityMapHit{hit->Point, map};
}

}  // namespace tarvello
