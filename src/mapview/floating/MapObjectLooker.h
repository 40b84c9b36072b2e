#pragma once

#include "mapview/floating/PivotModes.h"
#include "platform/animation/Curve.h"
#include "platform/context/View.h"

namespace tarvello {

class IGameCameraModel;
class MapObjectView;

/// Keeps its node at a point of a map object's outline, after every frame's updates.
class MapObjectLooker : public View {
public:
    void Describe(Fields& fields) override;

    MapObjectView* Target() const { return _target.Get(); }
    void SetTarget(MapObjectView* target);
    /// Forgets the target, and the custom offset, rotation and scale.
    void Reset();

    /// Without a target, the node stays where it is.
    virtual void UpdateLookerPosition();

    PivotModes Pivot = PivotModes::Top;
    Vec3 RandomedOffset{0};  ///< From the middle of the top, for `Random`.
    Vec3 TargetCustomOffset{0};
    Vec3 TargetCustomRotation{0};    ///< Zero takes the target's.
    Vec3 TargetCustomScale{1};       ///< One takes the target's.
    bool AdaptToCameraZoom = false;  ///< Keeps nearly its size on the screen.

private:
    void OnLateUpdate() override { UpdateLookerPosition(); }
    Vec3 Scale() const;
    Vec3 BeyondOutline() const;

    Inject<IGameCameraModel> jGameCameraModel{this};

    Curve _adaptingScaleCurve{{{0, 1}, {1, 0.85f}}};
    Ref<MapObjectView> _target;
};

}  // namespace tarvello
