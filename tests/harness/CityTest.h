#pragma once

#include "core/values/ModelIds.h"
#include "harness/PlayTest.h"
#include "platform/object/TypeId.h"

namespace tarvello {

class MapObjectView;

/// A play test that looks at, and touches, what stands on the maps.
class CityTest : public PlayTest {
protected:
    /// Of the first building of that type, anywhere.
    MapObjectView& ViewOf(int buildingType);

    /// Jumps the camera to it.
    void LookAt(const MapObjectView& view);

    /// The middle of its picture on the screen.
    Vec2 AtBuilding(const MapObjectView& view);
    Vec2 AtCellOf(BusinessSectorsTypes sector, Vec2i cell);

    /// Looks at it first.
    void ClickBuilding(const MapObjectView& view);

    /// Presses it until it lifts, and keeps the button down.
    void LiftBuilding(const MapObjectView& view);
};

}  // namespace tarvello
