#include "app/bindings/Bindings.h"
#include "model/city/CitySignals.h"
#include "model/construction/IConstructionController.h"
#include "model/objects/MapObjectSignals.h"
#include "model/sectors/SectorSignals.h"

namespace tarvello {

void BindCity(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindSignals<SignalOnBuildStared, BuildingConstructionStartedSignal, SignalOnBuildStartedVerified,
                       SignalOnMapObjectBuildFinished, SignalBuildFinishVerificated, SignalOnMapBuildingsUpgradeStarted,
                       SignalOnMapObjectUpgradedOnMap, SignalOnMapBuildingUpgradeVerificated, MapObjectAddedSignal,
                       SignalMoveMapObjectView, SignalOnMovedMapObjectOnServer, SignalOnMapObjectRemoved,
                       SignalRemoveMapObjectView, SignalOnBuildingRoadConnectionChanged, MapBuildingSyncSignal,
                       MapBuildingVerifiedSignal, SignalOnBuildingUnlocked, SignalOnBuildingRepaired,
                       SignalOnBuildingShipAward>();
    binder.BindSignals<StartCityMapInitializationSignal, FinishCityMapInitSignal, SignalOnFullClearMap,
                       SignalOnInitGlobalCityMap, CityMapViewInitializedSignal, SignalOnUserBusinessSectorsUpdate,
                       SignalOnMountObjects, SignalOnDeleteRoads>();
    binder.BindSignals<LockedSectorAddedSignal, SignalOnSubSectorUnlocked, SignalOnSubSectorUnlockedVerified,
                       SignalOnSubSectorsUpdated, SignalOnSectorUpdate>();
    binder.BindSignals<SignalOnConstructControllerChangeState>();
}

}  // namespace tarvello
