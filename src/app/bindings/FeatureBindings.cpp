/*
 * Binds the metro, the food supply, the restaurant and the casino. The first three come in through
 * BindFeatures, which BuildingSystemBinds calls, and the casino has a call of its own in
 * MapBindings. The buildings of these features are tied to their kinds in CityBindings.cpp, so a
 * feature's bindings are spread over both places.
 */
#include "app/bindings/Bindings.h"
#include "features/casino/CasinoAttentionPolicy.h"
#include "features/casino/CasinoService.h"
#include "features/casino/MCasinoBuilding.h"
#include "features/foodsupply/FoodSupplyPanelContext.h"
#include "features/foodsupply/FoodSupplyService.h"
#include "features/metro/CityOrderDeskMapBuilding.h"
#include "features/metro/MetroAttentionPolicy.h"
#include "features/metro/MetroOrderDeskService.h"
#include "features/metro/MetroPanelContext.h"
#include "features/metro/MetroSignals.h"
#include "features/restaurant/Restaurant.h"
#include "model/attentions/BuildingAttentionPolicy.h"

namespace tarvello {

namespace {

void BindMetro(Injector& binder) {
    binder.BindSignals<MetroOrderDeskUpdatedSignal, MetroOrderShuffledSignal, MetroOrderSlotWaitingFinishedSignal,
                       MetroOrderSlotLoadedSignal, MetroOrderShippingSignal, MetroOrderRewardCollectedSignal,
                       MetroOrderTrainShippedSignal, SignalOnOrderTruckTripFinished, SignalOnCityOrdersLoadedSignal,
                       SignalOnCityOrderAwardTaken>();
    binder.BindShared<IMetroOrderDeskService, MetroOrderDeskService>();
    // Shared, so whatever is opened on the metro panel sees the same context object.
    binder.BindShared<MetroPanelContext>();
    // Keyed by the concrete class that BindMapObjects ties to Kind::CityOrderDesk; the two must
    // name the same class.
    BindAttentionPolicy<CityOrderDeskMapBuilding, MetroAttentionPolicy>(binder);
}

void BindFoodSupply(Injector& binder) {
    binder.BindSignals<FoodSupplyChangedSignal>();
    binder.BindShared<IFoodSupplyService, FoodSupplyService>();
    binder.BindShared<FoodSupplyPanelContext>();
}

}  // namespace

void BindFeatures(Injector& binder) {
    BindMetro(binder);
    BindFoodSupply(binder);
    binder.BindShared<IRestaurant, Restaurant>();
    binder.BindSignals<SignalOnRestaurantConfigLoaded>();
}

// The panel's signal only; it relies on BindFeatures for IRestaurant.
void RestaurantPanelBinds(Injector& binder) {
    binder.BindSignals<SignalOnPlayerWinBurgers>();
}

void CasinoBinds(Injector& binder) {
    binder.BindShared<ICasinoService, CasinoService>();
    binder.BindShared<IUserCasino, UserCasino>();
    // Completes the list in BindAttentions, which has no entry for the casino.
    BindAttentionPolicy<MCasinoBuilding, CasinoAttentionPolicy>(binder);
    binder.BindSignals<SignalOnCasinoBuildingSpinAttentionTap, SignalOnFreeSpinCompleted>();
}

}  // namespace tarvello
