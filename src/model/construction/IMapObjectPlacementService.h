#pragma once

#include "core/values/ModelIds.h"
#include "platform/math/Vectors.h"

namespace tarvello {

/// Where a building may stand. Every question is about the building last given to `SetContextData`, and a position is
/// the lower-left cell of its footprint.
class IMapObjectPlacementService {
public:
    virtual ~IMapObjectPlacementService() = default;

    virtual void SetContextData(const IMapObject& building) = 0;

    /// The nearest position where it can be built, or else where it can be held.
    virtual Vec2i FindConstructPosition(Vec2i start) = 0;

    /// Where a drag takes it: it slides along what it may not cross, first in x, then in y.
    virtual Vec2i FindEnablePosition(Vec2i newPosition, Vec2i oldPosition) const = 0;
    virtual bool HasConstructionPosition() = 0;

    virtual bool Constructable(Vec2i position) const = 0;

    /// It may be dragged over other buildings and locked land, though not put down there.
    virtual bool Movable(Vec2i position) const = 0;
};

}  // namespace tarvello
