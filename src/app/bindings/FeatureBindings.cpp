#include "app/bindings/Bindings.h"
#include "features/bazaar/BazaarSignals.h"
#include "features/casino/CasinoAttentionPolicy.h"
#include "features/casino/CasinoPanelView.h"
#include "features/casino/CasinoService.h"
#include "features/casino/MCasinoBuilding.h"
#include "features/foodsupply/FoodSupplyPanelContext.h"
#include "features/foodsupply/FoodSupplyPanelMediator.h"
#include "features/foodsupply/FoodSupplyService.h"
#include "features/metro/CityOrderDeskMapBuilding.h"
#include "features/metro/MetroAttentionPolicy.h"
#include "features/metro/MetroOrderDeskService.h"
#include "features/metro/MetroPanelContext.h"
#include "features/metro/MetroPanelMediator.h"
#include "features/metro/MetroSignals.h"
#include "features/restaurant/Restaurant.h"
#include "features/restaurant/RestaurantPanelMediator.h"
#include "features/seaport/SeaportSignals.h"
#include "ui/framework/UIMediatorContainer.h"

namespace tarvello {

namespace {

void BindMetro(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindSignals<MetroOrderDeskUpdatedSignal, MetroOrderShuffledSignal, MetroOrderSlotWaitingFinishedSignal,
                       MetroOrderSlotLoadedSignal, MetroOrderShippingSignal, MetroOrderRewardCollectedSignal,
                       MetroOrderTrainShippedSignal, SignalOnOrderTruckTripFinished, SignalOnCityOrdersLoadedSignal,
                       SignalOnCityOrderAwardTaken>();
    binder.BindShared<IMetroOrderDeskService, MetroOrderDeskService>();
    binder.BindShared<MetroPanelContext>();
    BindAttentionPolicy<CityOrderDeskMapBuilding, MetroAttentionPolicy>(binder);
    context.BindMediators<UIMediatorContainer, MetroPanelMediator>();
}

void BindFoodSupply(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindSignals<FoodSupplyChangedSignal>();
    binder.BindShared<IFoodSupplyService, FoodSupplyService>();
    binder.BindShared<FoodSupplyPanelContext>();
    context.BindMediators<UIMediatorContainer, FoodSupplyPanelMediator>();
}

}  // namespace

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
    BindMetro(context);
    BindFoodSupply(context);
    binder.BindSignals<SignalSeaportOrderSent>();
}

}  // namespace tarvello
