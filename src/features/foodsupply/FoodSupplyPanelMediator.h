#pragma once

#include "features/foodsupply/FoodSupplyBuilding.h"
#include "features/foodsupply/FoodSupplyPanelView.h"
#include "panels/building/BuildingPanelMediator.h"

namespace tarvello {

class FoodSupplyPanelContext;

/// Opens on the first tab, and shows how much food the city has.
class FoodSupplyPanelMediator final : public BuildingPanelMediator<FoodSupplyBuilding, FoodSupplyPanelView> {
private:
    void OnShown() override;
    void OnHidden() override;
    void SetSubPanelActive(FoodSupplyPanelController& chosen);
    void UpdateProgressBar(float amount);
    void SetVisibleHudButtons(bool isVisible);

    Inject<FoodSupplyPanelContext> jContext{this};
    Ref<FoodSupplyPanelController> _currentSubPanel;
};

}  // namespace tarvello
