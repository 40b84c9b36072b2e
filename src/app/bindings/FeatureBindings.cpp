#include "app/bindings/Bindings.h"
#include "features/bazaar/BazaarSignals.h"
#include "features/casino/ICasinoService.h"
#include "features/metro/MetroSignals.h"
#include "features/restaurant/IRestaurant.h"
#include "features/seaport/SeaportSignals.h"

namespace tarvello {

void BindFeatures(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindSignals<SignalOnRestaurantConfigLoaded, SignalOnPlayerWinBurgers>();
    binder.BindSignals<BazaarBuyProductSignal, BazaarBuyLootBoxSignal>();
    binder.BindSignals<SignalOnCasinoBuildingSpinAttentionTap, SignalOnFreeSpinCompleted, SignalOnCasinoPremiumSpin>();
    binder.BindSignals<MetroOrderDeskUpdatedSignal, MetroOrderShuffledSignal, MetroOrderSlotWaitingFinishedSignal,
                       MetroOrderSlotLoadedSignal, MetroOrderShippingSignal, MetroOrderRewardCollectedSignal,
                       SignalOnOrderTruckTripFinished, SignalOnCityOrdersLoadedSignal, SignalOnCityOrderAwardTaken>();
    binder.BindSignals<SignalSeaportOrderSent>();
}

}  // namespace tarvello
