#pragma once

#include "model/production/IProduceSlot.h"

namespace tarvello {

class IAgroFieldBuilding;
class IBuildingWithElectricity;

struct ProductionStartInfo {
    Id_IMapObjectType BuildingId;
    std::string BuildingName;
    RecipePtr ProducingItemData;
};

/// A job has started in a factory, a mine or a field.
struct SignalOnStartProduceGoodOnFactory : Signal<const ProductionStartInfo&> {};

/// The server has answered a start.
struct StartProductionSignal : Signal<ProduceSlotPtr> {};

/// A slot's timer has ended; the server has yet to confirm it.
struct ProductReadySignal : Signal<ProduceSlotPtr, Id_IMapObject> {};

// The server has confirmed a finished job.
struct SignalFactoryProduceSlotFinished : Signal<Id_IMapObject> {};
struct SignalMineShipSlot : Signal<Id_IMapObject, ProduceSlotPtr> {};
struct SignalOnMineProduceSlotFinished : Signal<Id_IMapObject> {};

/// This many units went from the building to the warehouse.
struct OnProductProduceAndCollectSignal : Signal<MapObjectPtr, Id_Product, int> {};

struct OnChangeGrowingState : Signal<std::shared_ptr<IAgroFieldBuilding>> {};
struct SignalOnBuildingElectricityChanged : Signal<std::shared_ptr<IBuildingWithElectricity>, bool> {};

/// The building's panel has opened (true) or closed.
struct ApplyFilterToReadyProducts : Signal<Id_IMapObject, bool> {};

// Nothing dispatches these.
struct RemoveProductSlotSignal : Signal<ProduceSlotPtr> {};
struct FactoryShipSlotSignal : Signal<Id_IMapObject, Id_IProduceSlot> {};
struct CollectProductAboveBuildingStartSignal : Signal<ProduceSlotPtr> {};
struct CollectProductAboveBuildingCompleteSignal : Signal<ProduceSlotPtr> {};

}  // namespace tarvello
