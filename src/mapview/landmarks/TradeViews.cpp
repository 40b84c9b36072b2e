#include "mapview/landmarks/TradeViews.h"

#include "roads/RoadSignals.h"

namespace tarvello {

class SoukPanelView;
class WarehouseView;

REGISTER_COMPONENTS(WarehouseBuildingView, TradingMarketBuildingView, TradingShopBuildingView);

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

void TradingShopBuildingView::OnBuildingTap() {
    jShowWindowSignal->Show<SoukPanelView>();
    TradingMarketBuildingView::OnBuildingTap();
}

}  // namespace tarvello
