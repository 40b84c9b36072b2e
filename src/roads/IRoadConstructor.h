#pragma once

#include "core/values/Vector2F.h"
#include "mapview/placing/BaseConstructor.h"

namespace tarvello {

/// Draws and removes roads.
class IRoadConstructor : public BaseConstructor {
public:
    virtual bool IsRoadBuildingMode() const = 0;

    /// The tool in hand is the one that draws.
    virtual bool IsCreateRoad() const = 0;

    /// The sketch has a tile.
    virtual bool IsFirstRoadCreated() const = 0;

    /// The cell of the sketch's head; (0, -1) without one.
    virtual Vector2F LastPosition() const = 0;

    bool HasSelection() const { return SelectedModel() != nullptr; }
};

}  // namespace tarvello
