/*
 * Answers a tap on the bazaar by showing its panel, then runs the inherited tap.
 */
#include "features/bazaar/TradingShopBuildingView.h"

namespace tarvello {

class SoukPanelView;

REGISTER_COMPONENTS(TradingShopBuildingView);

void TradingShopBuildingView::OnBuildingTap() {
    jShowWindowSignal->Show<SoukPanelView>();
    TradingMarketBuildingView::OnBuildingTap();
}

}  // namespace tarvello
