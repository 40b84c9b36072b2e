/*
 * Turns an edge of a map object's outline into a world point, and sets a canvas rectangle over
 * such a point, clamped to its parent's area.
 */
#include "panels/common/OverBuilding.h"

#include "client/camera/IGameCamera.h"
#include "mapview/MapObjectView.h"
#include "mapview/floating/PivotModes.h"

namespace tarvello {

Vec3 TopOf(const MapObjectView& view) {
    return PivotPoint(view.GetNode(), view.OutlineBounds(), PivotModes::Top);
}

Vec3 BottomOf(const MapObjectView& view) {
    return PivotPoint(view.GetNode(), view.OutlineBounds(), PivotModes::Bottom);
}

bool PlaceOverMap(RectTransform& rect, const IGameCamera& camera, Vec3 point) {
    rect.UpdateLayout();
    const RectTransform& area = *rect.Parent();
    const Vec2 wanted = area.GetNode().ToLocal({Vec2{camera.WorldToScreenPoint(point)}, 0});
    // With an area of 0 to 100 and a rectangle of -10 to 10, the position may run from 10 to 90.
    const Vec2 lowest = area.LocalRect().Min() - rect.LocalRect().Min();
    const Vec2 highest = area.LocalRect().Max() - rect.LocalRect().Max();
    rect.GetNode().SetLocalPosition({glm::min(glm::max(wanted, lowest), highest), 0});
    return wanted.y <= highest.y;
}

}  // namespace tarvello
