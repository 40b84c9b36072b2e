/*
 * Declares the views of buildings with an area of effect. The shared base owns the link to the
 * outline, and the kinds below it add their panels.
 */
#pragma once

#include "mapview/buildings/AMapBuildingView.h"

namespace tarvello {

class AreaOfEffectView;
struct SignalOnMapObjectViewMoved;

/// A building that serves an area, which it can outline on the ground.
class AoeBuildingView : public AMapBuildingView {
public:
    void Describe(Fields& fields) override;
    void InitializeView(MapObjectPtr model) override;

    // Dereferences without a check, so the outline must have been set through Describe.
    AreaOfEffectView& AoeView() const { return *_aoe; }

protected:
    ComponentNames GetComponentsNames() const override;

private:
    Inject<SignalOnMapObjectViewMoved> jOnMapObjectMovedSignal{this};
    Ref<AreaOfEffectView> _aoe;
};

using IAoeBuildingView = AoeBuildingView;

class MPowerPlantMapObjectView final : public AoeBuildingView {
    void OnBuildingTap() override;
};

// Schools, hospitals and police stations are aliases of this very class, so they can't be told
// apart by view type, and a change here reaches all three.
class ProduceHappinessMapObjectView : public AoeBuildingView {
    void OnBuildingTap() override;
};

using SchoolMapObjectView = ProduceHappinessMapObjectView;
using HospitalMapObjectView = ProduceHappinessMapObjectView;
using PoliceMapObjectView = ProduceHappinessMapObjectView;

class EntertaimentMapObjectView final : public ProduceHappinessMapObjectView {
    ComponentNames GetComponentsNames() const override;
};

}  // namespace tarvello
