#pragma once

#include "mapview/buildings/AMapBuildingView.h"

namespace tarvello {

class IDebug;
class IWorldSpaceCanvas;

/// A building with a fixed place, which looks like a building site while it is broken.
class AGlobalCityBuildingView : public AMapBuildingView {
public:
    void InitializeView(MapObjectPtr model) override;
    bool IsMovable() const override { return !IsGlobal; }
    bool KeepConstructAnimation() const override { return MapBuildingModel() && MapBuildingModel()->IsLocked; }
    void OnMapObjectBuildingRepaired();

    bool IsGlobal = true;

protected:
    ComponentNames GetComponentsNames() const override;
    void OnUpgradeAttentionTap() override { OnMapObjectViewTap(); }

private:
    Inject<IDebug> jDebug{this};
};

/// Stands in for a building whose kind has no view, and says so when it is tapped.
class UnknownBuildingView final : public AGlobalCityBuildingView {
public:
    void InitializeView(MapObjectPtr model) override;

private:
    void OnBuildingTap() override;

    Inject<IWorldSpaceCanvas> jWorldSpaceCanvas{this};
};

}  // namespace tarvello
