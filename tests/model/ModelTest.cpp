/*
 * Puts objects on the map, waits for their construction and reads their attention on behalf of the
 * model tests. Build is Sketch followed by mounting on the sector's map.
 */
#include "model/ModelTest.h"

#include "mapview/IMapObjectsGenerator.h"
#include "mapview/placing/BaseConstructor.h"
#include "model/attentions/BuildingAttentionPolicy.h"
#include "model/objects/MapObjectSignals.h"

namespace tarvello {

MapObjectPtr ModelTest::Sketch(int type, BusinessSectorsTypes sector, Vec2i cell) {
    const MapObjectPtr object = Get<IMapObjectsGenerator>().GetMapObjectModel(Id_IMapObjectType{type}, 0);
    object->MapID = Get<TemporaryMapIds>().Next();
    object->SectorId = GetBusinessSectorId(sector);
    object->MapPosition = cell;
    // Dispatched last, so that listeners find the object's id, sector and position already set.
    Get<MapObjectAddedSignal>().Dispatch(cell, object, {});
    return object;
}

MapObjectPtr ModelTest::Build(int type, BusinessSectorsTypes sector, Vec2i cell) {
    const MapObjectPtr building = Sketch(type, sector, cell);
    Map(sector).MountObject(building, cell);
    return building;
}

void ModelTest::WaitUntilBuilt(const MapObjectPtr& building) {
    Await("the construction", [&] { return building->IsConstructed() && building->IsConstructFinished(); });
    WaitForServer();
}

AttentionsTypes ModelTest::Attention(const MapObjectPtr& building) {
    // A new policy for each call judges the building as it is now; of the attentions it finds,
    // just the highest is returned.
    const auto policy = CreateAttentionPolicy(GetContext().Binder(), building->ClassId());
    policy->Initialize(building);
    return GetOnlyHighest(policy->CalculateAttention().AttentionType);
}

}  // namespace tarvello
