/*
 * Registers the state behind the building panels: the shop and its construction confirmation,
 * upgrades, production and the warehouse. BindBuildingPanels needs just the injector, since
 * BindPanelMediators registers the matching mediators. ThereIsNoVideoPanelBinds takes the whole
 * context because it binds a signal and a mediator together.
 */
#include "app/bindings/Bindings.h"
#include "core/pools/VanticPool.h"
#include "panels/building/ThereIsNoVideoPanel.h"
#include "panels/cinema/CinemaPanelView.h"
#include "panels/farm/FieldItemViews.h"
#include "panels/production/ProduceSlotView.h"
#include "panels/production/ProductionOffers.h"
#include "panels/shop/ConstructConfirmSignals.h"
#include "panels/shop/ShopCatalogue.h"
#include "panels/upgrade/UpgradeWithProductsPanelView.h"
#include "panels/warehouse/WarehouseContexts.h"

namespace tarvello {

void BindBuildingPanels(Injector& binder) {
    binder.BindShared<ConstructConfirmPanelModel>();
    binder.BindSignals<SignalOnConfirmConstractInView, SignalOnCancelConstractInView, SignalTutorialOnConfirmConstruct,
                       SignalOnConfirmConstructSucceed, SignalOnCancelConstruct, SignalOnCancelConstractWithoutExit>();
    binder.BindShared<ShopCatalogue>();

    binder.BindSignals<SignalOnUpgradeProductPushed, SignalOnCinemaRewardCollected>();

    binder.BindShared<ProductionOffers>();
    // The pool is shared so that slot views returned by one panel can be reused by another; a pool
    // for each consumer would defeat that.
    binder.BindShared<IVanticPool<ProduceSlotView>, VanticPool<ProduceSlotView>>();
    binder.BindShared<WarehousePanelContext>();
    binder.BindShared<WarehouseUpgradeContext>();
    binder.BindSignals<AgriculturalPlantSelectedSignal>();
}

void ThereIsNoVideoPanelBinds(TarvelloGameContext& context) {
    context.Binder().BindSignals<SignalShowThereIsNoVideoPanel>();
    context.BindMediators<ThereIsNoVideoPanelView, ThereIsNoVideoPanelMediator>();
}

}  // namespace tarvello
