/*
 * Places nodes on scenery buildings and on locked land. Both lookers get their point from PointOf,
 * which takes the pivot's point on the outline, lowers it by 1.25 and adjusts it for some modes.
 * The building looker does this after every frame, the land looker only at its start, on a new
 * target or when asked.
 */
#include "mapview/floating/SceneryLookers.h"

#include "mapview/land/LockedSectorView.h"
#include "mapview/land/NonPlayableBuildingView.h"
#include "platform/json/Fields.h"
#include "platform/reactive/Random.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(NonPlayableBuildingLooker, SubSectorLooker);

constexpr Vec3 Lowering{0, -1.25f, 0};
constexpr Vec3 SomeMore{0, 0.5f, 0};

}  // namespace

void SceneryLooker::Describe(Fields& fields) {
    fields("PivotMode", _pivot);
}

void SceneryLooker::SetPivot(PivotModes pivot) {
    _pivot = pivot;
    // Drawn here and kept, so the point does not jitter from frame to frame. A pivot read through
    // Describe() draws nothing and keeps its present offset.
    if (pivot == PivotModes::Random) _randomedOffset = {Random::Range(-1.0f, 1.0f), Random::Range(-1.0f, 1.0f), 0};
}

Vec3 SceneryLooker::PointOf(const Node& target, const Bounds& outline) const {
    const Vec3 point = PivotPoint(target, outline, _pivot) + Lowering;
    switch (_pivot) {
        case PivotModes::TopSomeMore: return point + SomeMore;
        case PivotModes::Random: return point + SomeMore + _randomedOffset;
        case PivotModes::TopMiddleRight:
        // These two drop the outline's point and use the node's own position, lowered.
        case PivotModes::CenterRoad: return target.Position() + Lowering;
        default: return point;
    }
}

void NonPlayableBuildingLooker::OnLateUpdate() {
    if (!Target) return;
    GetNode().SetPosition(PointOf(Target->GetNode(), Target->GetMesh()->GetBounds()));
    GetNode().SetEuler({0, 45, 0});
}

// A pooled looker has started long before its second target, so a new target places it as well.
void SubSectorLooker::SetTarget(LockedSectorView* target) {
    _target = target;
    UpdatePosition();
}

void SubSectorLooker::UpdatePosition() {
    if (!_target) return;
    const Vec3 point = PointOf(_target->GetNode(), _target->GetMesh()->GetBounds());
    const Vec3 way = point - GetNode().Position();
    // This compares a squared distance, so moves shorter than about 0.03 units are skipped.
    if (glm::dot(way, way) > 0.001f) GetNode().SetPosition(point);
}

}  // namespace tarvello
