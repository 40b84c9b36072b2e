#pragma once

#include <optional>

#include "core/values/ModelIds.h"
#include "platform/math/Vectors.h"
#include "platform/object/Ref.h"

namespace tarvello {

class CityMapView;
class RoadMapObjectView;

/// What the player has drawn or selected since the last confirmation.
struct RoadConstructorModel {
    MapObjectPtr TailObject() const { return RoadSketch.empty() ? nullptr : RoadSketch.front(); }
    MapObjectPtr HeadObject() const { return RoadSketch.empty() ? nullptr : RoadSketch.back(); }

    /// From its tail to its head. Each step of the finger repeats the tile that it starts from.
    MapObjectList RoadSketch;

    std::optional<Vec2i> FromPoint;        ///< Where the next step starts, while a finger draws.
    std::optional<Vec2i> LastTryPosition;  ///< Where the last step went.
    Ref<CityMapView> LastCityMapView;      ///< The sector under the finger; a drag or a sketch holds it fast.

    /// While drawing, the pattern for new tiles; while removing, the tile that was selected last.
    MapObjectPtr SelectedModel;
    Ref<RoadMapObjectView> SelectedObjectView;
    std::vector<Ref<RoadMapObjectView>> RoadsSelectedToRemove;
};

}  // namespace tarvello
