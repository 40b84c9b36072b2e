#include "app/bindings/Bindings.h"
#include "features/orders/BuyProductsActionCommand.h"
#include "features/orders/OrderDeskSignals.h"

namespace tarvello {

void BindTrade(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindSignals<SignalOnOrderTruckSlotLoaded, SignalOnNeedToGetNewOrder, SignalOnHideOrderDeskPanelView>();
    context.BindCommands<BuyProductsActionSignal, BuyProductsActionCommand>();
}

}  // namespace tarvello
