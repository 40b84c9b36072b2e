#pragma once

#include "mapview/landmarks/AGlobalCityBuildingView.h"

namespace tarvello {

/// The restaurant, which needs neither a road nor to be finished to answer a tap.
class BurgerBuildingView final : public AGlobalCityBuildingView {
public:
    void OnMapObjectViewTap() override;

private:
    void OnBuildingTap() override;
};

}  // namespace tarvello
