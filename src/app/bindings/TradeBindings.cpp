#include "app/bindings/Bindings.h"
#include "features/bazaar/BazaarService.h"
#include "features/bazaar/SoukPanelMediator.h"
#include "features/orders/BuyProductsActionCommand.h"
#include "features/orders/OrderDeskSignals.h"
#include "features/seaport/OrderDeskMapBuilding.h"
#include "features/seaport/SeaportAttentionPolicy.h"
#include "features/seaport/SeaportOrderDeskService.h"
#include "features/seaport/SeaportPanelMediator.h"
#include "features/seaport/SeaportProductItemView.h"
#include "ui/framework/UIMediatorContainer.h"

namespace tarvello {

namespace {

void BindSeaport(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindShared<ISeaportOrderDeskService, SeaportOrderDeskService>();
    binder.BindShared<IVanticPool<SeaportProductItemView>, VanticPool<SeaportProductItemView>>();
    BindAttentionPolicy<OrderDeskMapBuilding, SeaportAttentionPolicy>(binder);
    context.BindCommands<LoadSeaportOrdersCommand::ExecuteCommandSignal, LoadSeaportOrdersCommand>();
    context.BindCommands<SendSeaportOrderCommand::ExecuteCommandSignal, SendSeaportOrderCommand>();
    context.BindCommands<ShuffleSeaportCommand::ExecuteCommandSignal, ShuffleSeaportCommand>();
    context.BindMediators<UIMediatorContainer, SeaportPanelMediator>();
}

}  // namespace

void BindTrade(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindSignals<SignalOnOrderTruckSlotLoaded, SignalOnNeedToGetNewOrder, SignalOnHideOrderDeskPanelView,
                       SignalCityOrderDeskChangeState>();
    context.BindCommands<BuyProductsActionSignal, BuyProductsActionCommand>();
    binder.BindShared<IBazaarService, BazaarService>();
    context.BindMediators<UIMediatorContainer, SoukPanelMediator>();
    BindSeaport(context);
}

}  // namespace tarvello
