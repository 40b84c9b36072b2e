/*
 * Opens the warehouse's panel from a tap or its upgrade bubble, while a tap on the market ends
 * road building and signals an opened panel.
 */
#include "mapview/landmarks/TradeViews.h"

#include "roads/RoadSignals.h"

namespace tarvello {

class WarehouseView;

REGISTER_COMPONENTS(WarehouseBuildingView, TradingMarketBuildingView);

void WarehouseBuildingView::OnBuildingTap() {
    OpenPanel<WarehouseView>();
}

void WarehouseBuildingView::OnUpgradeAttentionTap() {
    FocusCamera();
    OnBuildingTap();
}

void TradingMarketBuildingView::OnBuildingTap() {
    jRoadConstructSetActiveSignal->Dispatch(false);
    jSignalPlayerOpenedPanel->Dispatch();
}

}  // namespace tarvello
