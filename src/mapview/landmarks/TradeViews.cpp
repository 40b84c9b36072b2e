#include "mapview/landmarks/TradeViews.h"

#include "roads/RoadSignals.h"

namespace tarvello {

class SoukPanelView;
class WarehouseView;

static const RegisterComponents<WarehouseBuildingView, TradingMarketBuildingView, TradingShopBuildingView> registered;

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
