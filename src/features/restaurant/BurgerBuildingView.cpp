/*
 * An accepted tap moves the camera to the restaurant, then leads to the locked-building handling
 * while repair is needed and to the restaurant's panel otherwise.
 */
#include "features/restaurant/BurgerBuildingView.h"

namespace tarvello {

class RestaurantPanelView;

REGISTER_COMPONENTS(BurgerBuildingView);

void BurgerBuildingView::OnMapObjectViewTap() {
    if (!AcceptsTaps()) return;
    FocusCamera();
    if (NeedsRepair()) return OnLockedBuildingTap();
    OnBuildingTap();
}

void BurgerBuildingView::OnBuildingTap() {
    OpenPanel<RestaurantPanelView>();
}

}  // namespace tarvello
