#pragma once

#include "platform/math/Vectors.h"
#include "platform/scene/Component.h"

namespace tarvello {

/// The rectangle of ground that the camera may show: around its node, and turned with it.
class CameraBounds final : public Component {
public:
    /// The nearest point of the ground at which a camera of that zoom sees nothing outside.
    Vec3 ClampByBorders(Vec3 point, float zoom) const;

    /// The same for the camera's own position, which keeps its height.
    Vec3 ClampCamera(Vec3 position, float pitchDegrees, float zoom) const;

    void Describe(Fields& fields) override;

    Vec3 Size{0};  ///< x runs across the screen, z up it.
};

}  // namespace tarvello
