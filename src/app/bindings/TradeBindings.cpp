/*
 * Registers the trading features with the injector: the seaport, the order desk and the bazaar,
 * with their services, signals and commands. BindTrade calls BindSeaport first and then adds the
 * order desk's signals and the bazaar. BindActionCommands is a separate entry, so a caller of
 * BindTrade alone gets no command for BuyProductsActionSignal.
 */
#include "app/bindings/Bindings.h"
#include "core/pools/VanticPool.h"
#include "features/bazaar/BazaarService.h"
#include "features/bazaar/BazaarSignals.h"
#include "features/orders/BuyProductsActionCommand.h"
#include "features/orders/OrderDeskSignals.h"
#include "features/seaport/OrderDeskMapBuilding.h"
#include "features/seaport/SeaportAttentionPolicy.h"
#include "features/seaport/SeaportCommands.h"
#include "features/seaport/SeaportOrderDeskService.h"
#include "features/seaport/SeaportProductItemView.h"
#include "features/seaport/SeaportSignals.h"
#include "model/attentions/BuildingAttentionPolicy.h"

namespace tarvello {

namespace {

void BindSeaport(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindShared<ISeaportOrderDeskService, SeaportOrderDeskService>();
    binder.BindShared<IVanticPool<SeaportProductItemView>, VanticPool<SeaportProductItemView>>();
    BindAttentionPolicy<OrderDeskMapBuilding, SeaportAttentionPolicy>(binder);
    // Each command names its trigger as a nested ExecuteCommandSignal, so the pairing rests on the
    // type alone. Both arguments must name the same command, or a dispatch would start the wrong
    // one.
    context.BindCommands<LoadSeaportOrdersCommand::ExecuteCommandSignal, LoadSeaportOrdersCommand>();
    context.BindCommands<SendSeaportOrderCommand::ExecuteCommandSignal, SendSeaportOrderCommand>();
    context.BindCommands<ShuffleSeaportCommand::ExecuteCommandSignal, ShuffleSeaportCommand>();
    binder.BindSignals<SignalSeaportOrderSent>();
}

}  // namespace

void BindTrade(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    BindSeaport(context);
    binder.BindSignals<SignalOnOrderTruckSlotLoaded, SignalOnNeedToGetNewOrder, SignalOnHideOrderDeskPanelView,
                       SignalCityOrderDeskChangeState>();

    // Users ask for the interface, so the concrete service can be replaced here without touching
    // them.
    binder.BindShared<IBazaarService, BazaarService>();
    binder.BindSignals<BazaarBuyProductSignal, BazaarBuyLootBoxSignal>();
}

void BindActionCommands(TarvelloGameContext& context) {
    context.BindCommands<BuyProductsActionSignal, BuyProductsActionCommand>();
}

}  // namespace tarvello
