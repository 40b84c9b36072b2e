/*
 * Gathers road tiles in the shared model and deletes them together. The last tile's view and model
 * are kept beside the full list, and all three are dropped at once.
 */
#include "roads/drawing/RoadRemover.h"

#include "mapview/maps/CityMapView.h"
#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "roads/RoadMapObjectView.h"
#include "roads/RoadSignals.h"
#include "roads/RoadViewGrid.h"
#include "roads/drawing/RoadConstructorModel.h"

namespace tarvello {

void RoadRemover::PostConstruct() {
    jSignalRoadMapReselect->AddListener(this, &RoadRemover::DropRemovalSelection);
}

void RoadRemover::SelectRoadsForDestruction(RoadMapObjectView& road) {
    jModel->SelectedObjectView = road;
    jModel->SelectedModel = road.MapObjectModel();
    // A tile selected again is not listed again, so its id is passed on once.
    if (!std::ranges::count(jModel->RoadsSelectedToRemove, &road)) jModel->RoadsSelectedToRemove.emplace_back(road);
}

void RoadRemover::DropRemovalSelection() {
    jModel->SelectedObjectView = nullptr;
    jModel->SelectedModel = nullptr;
    // The list is emptied before the first tile is deselected, so whatever that sets off finds no
    // selection.
    for (const Ref<RoadMapObjectView>& road : std::exchange(jModel->RoadsSelectedToRemove, {})) {
        if (road) road->Deselect();
    }
}

void RoadRemover::DeleteRoad() {
    // The sector and the ids are read first, because dropping the selection clears the model they
    // come from. The last selected tile gives the sector for the whole list.
    CityMapView& sector = *jGameManager->GetMapView(jModel->SelectedModel->SectorId);
    std::vector<Id_IMapObject> mapIds;
    for (const Ref<RoadMapObjectView>& road : jModel->RoadsSelectedToRemove) mapIds.push_back(*road->MapId());
    DropRemovalSelection();

    ICityMap& map = *sector.CityMapModel();
    map.DeleteRoad(mapIds, {sector, [&sector] { sector.RoadGrid()->UpdateRoads(); }});
    sector.RoadGrid()->SetUnderConstruction(true);
    for (const Id_IMapObject mapId : mapIds) map.RemoveMapObjectById(mapId);
    sector.RoadGrid()->SetUnderConstruction(false);
}

}  // namespace tarvello
