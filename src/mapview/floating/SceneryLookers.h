#pragma once

#include "mapview/floating/PivotModes.h"
#include "platform/scene/Component.h"

namespace tarvello {

class LockedSectorView;
class NonPlayableBuildingView;

/// Finds a point of something on the map that is no map object.
class SceneryLooker : public Component {
public:
    void Describe(Fields& fields) override;

    PivotModes Pivot() const { return _pivot; }
    /// `Random` draws a new offset.
    void SetPivot(PivotModes pivot);

protected:
    Vec3 PointOf(const Node& target, const Bounds& outline) const;

private:
    PivotModes _pivot = PivotModes::Center;
    Vec3 _randomedOffset{0};
};

/// Follows a building of the scenery.
class NonPlayableBuildingLooker final : public SceneryLooker {
public:
    Ref<NonPlayableBuildingView> Target;

private:
    void OnLateUpdate() override;
};

/// Puts its node on a piece of locked land, once for each target.
class SubSectorLooker final : public SceneryLooker {
public:
    void SetTarget(LockedSectorView* target);
    void UpdatePosition();

private:
    void OnStart() override { UpdatePosition(); }

    Ref<LockedSectorView> _target;
};

}  // namespace tarvello
