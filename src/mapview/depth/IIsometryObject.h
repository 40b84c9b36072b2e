#pragma once

#include "platform/math/Vectors.h"

namespace tarvello {

// These are in the grid's frame: x and y along the ground, in cells, and z up.

/// A point as it is projected: along the grid's two axes, and across and up the screen.
struct IsoVertex {
    explicit IsoVertex(Vec3 point)
        : X(point.x + point.z), Y(point.y + point.z), H((X - Y) * 0.8660254f), V((X + Y) * 0.5f) {}

    float X, Y, H, V;
};

struct IsoBox {
    Vec3 Min{};
    Vec3 Max{};
};

/// The outline of a box on the screen.
struct IsoHexagon {
    explicit IsoHexagon(const IsoBox& box);

    /// Touching edges do not overlap.
    bool Overlaps(const IsoHexagon& other) const {
        return other.YMin < YMax && YMin < other.YMax && other.XMin < XMax && XMin < other.XMax && other.HMin < HMax &&
               HMin < other.HMax;
    }

    float XMin, XMax, YMin, YMax, HMin, HMax;
};

/// Something that takes part in a map's depth sort.
class IIsometryObject {
public:
    virtual ~IIsometryObject() = default;

    IsoBox GetIsoBox() const { return {IsoPosition, IsoPosition + IsoSize}; }
    virtual bool IgnoreDepthSort() const = 0;

    /// Places itself in the world, after a sort.
    virtual void SortObject() = 0;

    Vec3 IsoPosition{};
    Vec3 IsoSize{};

    /// Its number in the last sort, larger in front. It orders what floats over the objects, not the objects.
    float Depth = 0;
};

}  // namespace tarvello
