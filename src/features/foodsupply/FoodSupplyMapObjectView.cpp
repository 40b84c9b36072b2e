/*
 * Opens the food supply's panel on a tap, and refreshes the building's attention state when its
 * road connection changes.
 */
#include "features/foodsupply/FoodSupplyMapObjectView.h"

namespace tarvello {

class FoodSupplyPanelView;

REGISTER_COMPONENTS(FoodSupplyMapObjectView);

void FoodSupplyMapObjectView::AddListeners() {
    AMapBuildingView::AddListeners();
    RefreshAttentionOn(MapBuildingModel()->EventOnBuildingRoadConnectionChanged);
}

void FoodSupplyMapObjectView::OnBuildingTap() {
    OpenPanel<FoodSupplyPanelView>();
}

}  // namespace tarvello
