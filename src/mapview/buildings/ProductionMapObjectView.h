#pragma once

#include "mapview/buildings/AMapBuildingView.h"

namespace tarvello {

/// A building that shows, while the city is grey, whether it has power.
class NeedPowerMapObjectView : public AMapBuildingView {
protected:
    ComponentNames GetComponentsNames() const override;
};

/// A building whose finished products float over it, to be collected.
class ProductionMapObjectView : public NeedPowerMapObjectView {
protected:
    ComponentNames GetComponentsNames() const override;
};

class FactoryMapObjectView final : public ProductionMapObjectView {
    void OnBuildingTap() override;
};

class MineMapObjectView final : public ProductionMapObjectView {
    void OnBuildingTap() override;
};

}  // namespace tarvello
