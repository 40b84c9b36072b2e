#include "app/bindings/Bindings.h"
#include "features/bazaar/BazaarSignals.h"
#include "features/casino/CasinoAttentionPolicy.h"
#include "features/casino/CasinoPanelView.h"
#include "features/casino/CasinoService.h"
#include "features/casino/MCasinoBuilding.h"
#include "features/metro/MetroSignals.h"
#include "features/restaurant/Restaurant.h"
#include "features/restaurant/RestaurantPanelMediator.h"
#include "features/seaport/SeaportSignals.h"
#include "ui/framework/UIMediatorContainer.h"

namespace tarvello {

void BindFeatures(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindSignals<SignalOnRestaurantConfigLoaded, SignalOnPlayerWinBurgers>();
    binder.BindShared<IRestaurant, Restaurant>();
    binder.BindShared<ICasinoService, CasinoService>();
    binder.BindShared<IUserCasino, UserCasino>();
    BindAttentionPolicy<MCasinoBuilding, CasinoAttentionPolicy>(binder);
    context.BindMediators<UIMediatorContainer, CasinoPanelMediator, RestaurantPanelMediator>();
    binder.BindSignals<BazaarBuyProductSignal, BazaarBuyLootBoxSignal>();
    binder.BindSignals<SignalOnCasinoBuildingSpinAttentionTap, SignalOnFreeSpinCompleted, SignalOnCasinoPremiumSpin>();
    binder.BindSignals<MetroOrderDeskUpdatedSignal, MetroOrderShuffledSignal, MetroOrderSlotWaitingFinishedSignal,
                       MetroOrderSlotLoadedSignal, MetroOrderShippingSignal, MetroOrderRewardCollectedSignal,
                       SignalOnOrderTruckTripFinished, SignalOnCityOrdersLoadedSignal, SignalOnCityOrderAwardTaken>();
    binder.BindSignals<SignalSeaportOrderSent>();
}

}  // namespace tarvello
