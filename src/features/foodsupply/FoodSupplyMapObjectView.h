#pragma once

#include "mapview/buildings/AMapBuildingView.h"

namespace tarvello {

/// The food supply, which feeds the whole city and so has no area.
class FoodSupplyMapObjectView final : public AMapBuildingView {
    void AddListeners() override;
    void OnBuildingTap() override;
};

}  // namespace tarvello
