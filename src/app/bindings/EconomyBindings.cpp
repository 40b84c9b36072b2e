#include "app/bindings/Bindings.h"
#include "model/production/ProductionSignals.h"
#include "model/products/IProductsData.h"
#include "model/services/ICityPopulation.h"

namespace tarvello {

void BindEconomy(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindSignals<SignalOnProductTexturesLoadEnd>();
    binder.BindSignals<SignalOnStartProduceGoodOnFactory, StartProductionSignal, ProductReadySignal,
                       SignalFactoryProduceSlotFinished, SignalMineShipSlot, SignalOnMineProduceSlotFinished,
                       OnProductProduceAndCollectSignal, OnChangeGrowingState, SignalOnBuildingElectricityChanged,
                       ApplyFilterToReadyProducts, RemoveProductSlotSignal, FactoryShipSlotSignal,
                       CollectProductAboveBuildingStartSignal, CollectProductAboveBuildingCompleteSignal>();
    binder.BindSignals<SignalOnCityPopulationUpdated, UpdatePopulationSatisfactionSignal, SignalUpdateHappiness,
                       SignalOnPopulationSatisfactionStateChanged>();
}

}  // namespace tarvello
