/*
 * Builds the component lists of powered and producing buildings by adding to the list of the class
 * above, and opens the panel of each kind.
 */
#include "mapview/buildings/ProductionMapObjectView.h"

#include "mapview/bubbles/ReadyProductsComponent.h"

namespace tarvello {

class FactoryPanelView;
class MinePanelView;

REGISTER_COMPONENTS(FactoryMapObjectView, MineMapObjectView);

MapObjectView::ComponentNames NeedPowerMapObjectView::GetComponentsNames() const {
    return With(AMapBuildingView::GetComponentsNames(), {"PowerNeedHighlightComponent"});
}

MapObjectView::ComponentNames ProductionMapObjectView::GetComponentsNames() const {
    // Starts from the powered building's list, so a producer keeps the power highlight and adds
    // its own two components.
    return With(NeedPowerMapObjectView::GetComponentsNames(),
                {"ProductionBuildingAnimationComponent", ReadyProductsComponent::Key});
}

void FactoryMapObjectView::OnBuildingTap() {
    OpenPanel<FactoryPanelView>();
}

void MineMapObjectView::OnBuildingTap() {
    OpenPanel<MinePanelView>();
}

}  // namespace tarvello
