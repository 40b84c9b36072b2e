#pragma once

#include "mapview/MapObjectViewComponent.h"

namespace tarvello {

struct SignalOnMapBuildingUpgradeVerificated;

/// Brings a building to life once it has risen above level 0.
class DwellingObjectAnimationComponent final : public MapObjectViewComponent {
public:
    void InitializeComponent(MapObjectView& view) override;

private:
    void SetTrigger() const;

    Inject<SignalOnMapBuildingUpgradeVerificated> jSignalOnMapBuildingUpgradeVerificated{this};
};

/// Keeps a factory or a mine moving while a job runs in it.
class ProductionBuildingAnimationComponent final : public MapObjectViewComponent {
public:
    void InitializeComponent(MapObjectView& view) override;

private:
    void FollowProduction() const;
};

}  // namespace tarvello
