/*
 * Keeps one object list and three indexes over it, by id, kind and type, for the maps that derive
 * from it. The list and the indexes are filled separately, so a derived map has to update both.
 * Upgrades and initialization share InitObject, which looks up the balance for the object's
 * current level.
 */
#include "model/city/MapContents.h"

#include "model/analytics/AnalyticsSignals.h"
#include "model/buildings/IBuildingService.h"
#include "model/objects/IMapObjectsData.h"
#include "model/objects/MapObjectSignals.h"
#include "platform/json/Fields.h"

namespace tarvello {

void MapContents::Describe(Fields& fields) {
    fields("map_buildings", _mapObjects);
}

void MapContents::InitObject(IMapObject& object, Id_IBusinessSector sector) {
    const MapObjectPtr prototype = jMapObjectsData->GetByBuildingIdAndLevel(object.ObjectTypeID, object.Level);
    // Without a prototype the object keeps its values, but still gets its sector.
    if (prototype) object.OnInitOnMap(*prototype);
    object.SectorId = sector;
}

void MapContents::Upgrade(const MapObjectPtr& object, Id_IBusinessSector sector) {
    // A refused upgrade ends here, before the balance is renewed or anything is signalled.
    if (!object->UpgradeObject(jBuildingService->GetBuildingConstructionTime(object->MapID))) return;
    InitObject(*object, sector);
    jSignalOnMapObjectUpgradedOnMap->Dispatch(object);

    if (const auto priced = object->As<IObjectWithPrice>(); priced && priced->Price) {
        jSignalOnActionWithCurrency->Dispatch(
            SoftInfo{CurrencyConsumeActions::UpgradeBuilding, *priced->Price, object->Name()});
    }
}

void MapContents::RemoveAllObjects() {
    ClearIndexes();
    // The list is already empty when the objects are told, so whatever they trigger finds no
    // half-cleared map.
    for (const MapObjectPtr& object : std::exchange(_mapObjects, {})) object->RemoveMapObject();
}

void MapContents::AddToIndexes(const MapObjectPtr& object) {
    _mapObjectsById.Set(object->MapID, object);
    _mapObjectsByType[object->MapObjectType()].push_back(object);
    _mapObjectsByTypeId[object->ObjectTypeID].push_back(object);
    // A negative id is temporary: an object added as -3 and committed as 120 is moved to key 120
    // by OnCommitted.
    if (object->MapID.Value < 0) object->EventOnCommitBuilding.AddOnce(this, &MapContents::OnCommitted);
}

void MapContents::OnCommitted(Id_IMapObject oldId, MapObjectPtr object) {
    if (FindMapObject(oldId) != object) return;  // It has left the map meanwhile.
    _mapObjectsById.Remove(oldId);
    _mapObjectsById.Set(object->MapID, object);
}

void MapContents::RemoveFromIndexes(const MapObjectPtr& object) {
    _mapObjectsById.Remove(object->MapID);
    // An emptied list stays in the index, so a search for all of a kind may give an empty list as
    // well as null.
    if (MapObjectList* ofKind = _mapObjectsByType.Find(object->MapObjectType())) std::erase(*ofKind, object);
    if (MapObjectList* ofType = _mapObjectsByTypeId.Find(object->ObjectTypeID)) std::erase(*ofType, object);
}

void MapContents::ClearIndexes() {
    _mapObjectsById.clear();
    _mapObjectsByType.clear();
    _mapObjectsByTypeId.clear();
}

}  // namespace tarvello
