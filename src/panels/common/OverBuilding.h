#pragma once

#include "platform/canvas/RectTransform.h"

namespace tarvello {

class IGameCamera;
class MapObjectView;

/// The middle of an edge of its picture, in the world.
Vec3 TopOf(const MapObjectView& view);
Vec3 BottomOf(const MapObjectView& view);

/// Puts a rectangle of the screen's canvas over a point of the world, as far as it can go without leaving its parent.
/// False if the upper edge has pushed it down.
bool PlaceOverMap(RectTransform& rect, const IGameCamera& camera, Vec3 point);

}  // namespace tarvello
