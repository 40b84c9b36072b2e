#pragma once

namespace tarvello {

/// What the input needs to know of the road constructor.
class IRoadSketch {
public:
    virtual ~IRoadSketch() = default;

    virtual bool IsRoadBuildingMode() const = 0;

    /// Whether the road that is being drawn has a tile yet.
    virtual bool IsFirstRoadCreated() const = 0;
};

}  // namespace tarvello
