/*
 * Sets up a smaller group of panels in a single call: field, factory, mine, requirements and
 * warehouse, plus the missing video panel and the map object mediator. Its bindings repeat parts
 * of BindBuildingPanels, ThereIsNoVideoPanelBinds, BindPanelMediators and CityMapLogicBings, but
 * leave out the shop and upgrade state. A dependency added to one of these panels must therefore
 * be reachable on both paths.
 */
#include "app/bindings/Bindings.h"
#include "mapview/MapObjectView.h"
#include "panels/building/SmallViews.h"
#include "panels/building/ThereIsNoVideoPanel.h"
#include "panels/farm/AgroFieldPanelMediator.h"
#include "panels/farm/FieldItemViews.h"
#include "panels/production/FactoryAndMinePanels.h"
#include "panels/production/ProductionOffers.h"
#include "panels/production/RequirmentPanel.h"
#include "panels/warehouse/WarehouseContexts.h"
#include "panels/warehouse/WarehousePanelMediator.h"
#include "ui/framework/UIMediatorContainer.h"

namespace tarvello {

void BindProductionPanels(TarvelloGameContext& context) {
    Injector& binder = context.Binder();
    binder.BindShared<ProductionOffers>();
    binder.BindShared<IVanticPool<ProduceSlotView>, VanticPool<ProduceSlotView>>();
    binder.BindShared<WarehousePanelContext>();
    binder.BindShared<WarehouseUpgradeContext>();
    binder.BindSignals<AgriculturalPlantSelectedSignal, SignalShowThereIsNoVideoPanel>();
    context.BindMediators<UIMediatorContainer, AgroFieldPanelMediator, FactoryPanelMediator, MinePanelMediator,
                          RequirmentPanelMediator, WarehousePanelMediator>();
    context.BindMediators<ThereIsNoVideoPanelView, ThereIsNoVideoPanelMediator>();
    context.BindMediators<MapObjectView, MapObjectMediator>();
}

}  // namespace tarvello
