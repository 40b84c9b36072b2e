/*
 * Moves, scales and turns its node to match a map object. UpdateLookerPosition does all three at
 * once from the current target, the pivot and the custom values; without a target it leaves the
 * node where it is.
 */
#include "mapview/floating/MapObjectLooker.h"

#include "client/camera/IGameCamera.h"
#include "mapview/MapObjectView.h"
#include "platform/json/Fields.h"
#include "platform/render/Camera.h"
#include "platform/values/Numbers.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(MapObjectLooker);

}  // namespace

void MapObjectLooker::Describe(Fields& fields) {
    fields("PivotMode", Pivot)("AdaptToCameraZoom", AdaptToCameraZoom)("AdaptingScaleCurve", _adaptingScaleCurve);
}

void MapObjectLooker::SetTarget(MapObjectView* target) {
    _target = target;
}

void MapObjectLooker::Reset() {
    _target = nullptr;
    // These are the neutral values, so the next user of a pooled node does not inherit an offset,
    // turn or scale.
    TargetCustomOffset = TargetCustomRotation = Vec3{0};
    TargetCustomScale = Vec3{1};
}

void MapObjectLooker::UpdateLookerPosition() {
    if (!_target) return;
    const Node& target = _target->GetNode();
    Node& node = GetNode();
    node.SetLocalScale(Scale());
    node.SetPosition(PivotPoint(target, _target->OutlineBounds(), Pivot) + BeyondOutline() + TargetCustomOffset);
    // Zero means that no rotation was set, and the target's own is used.
    node.SetRotation(TargetCustomRotation == Vec3{0} ? target.Rotation() : FromEuler(TargetCustomRotation));
}

Vec3 MapObjectLooker::Scale() const {
    const Camera* camera = AdaptToCameraZoom ? Camera::Main(GetScene()) : nullptr;  // None while a film plays.
    // Likewise a custom scale of exactly 1 means unset and gives the target's local scale.
    if (!camera) return TargetCustomScale == Vec3{1} ? _target->GetNode().LocalScale() : TargetCustomScale;

    // The model is ahead of a camera that is still zooming.
    const float zoom = camera->OrthographicSize;
    const float min = jGameCameraModel->MinZoom();
    // With zoom limits of 5 and 15 and a zoom of 10, the custom scale is doubled and then
    // multiplied by the curve's value at 0.5.
    return TargetCustomScale * zoom / min *
           _adaptingScaleCurve.Evaluate(InverseLerp(min, jGameCameraModel->MaxZoom(), zoom));
}

Vec3 MapObjectLooker::BeyondOutline() const {
    switch (Pivot) {
        case PivotModes::TopSomeMore: return {0, 0.2f, 0};
        case PivotModes::TopMiddleRight: return {0.7f, 0.1f, 0};
        case PivotModes::Random: return RandomedOffset;
        default: return Vec3{0};
    }
}

}  // namespace tarvello
