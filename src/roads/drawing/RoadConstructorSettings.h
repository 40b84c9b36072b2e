/*
 * Holds tuning values with their defaults and ties each to a field name.
 */
#pragma once

namespace tarvello {

/// Tuning for a weighted snapping. `RoadSnapping` needs none of it.
struct RoadConstructorSettings {
    // A template, so it works with whatever can be called with a name and a value and returns
    // something that can be called again.
    void Describe(auto& fields) {
        fields("AllowSnapping", AllowSnapping)("SnappingWeight", SnappingWeight);
        fields("SnappingInertiaCooldown", SnappingInertiaCooldown)("SnappingMinRadius", SnappingMinRadius);
        fields("SnappingMaxValue", SnappingMaxValue)("PathBendingByLength", PathBendingByLength);
    }

    bool AllowSnapping = false;
    float SnappingWeight = 0.3f;
    float SnappingInertiaCooldown = 1;
    float SnappingMinRadius = 0.1f;
    float SnappingMaxValue = 10;
    int PathBendingByLength = 5;
};

}  // namespace tarvello
