#pragma once

#include "platform/render/Renderer.h"

namespace tarvello {

/// Drops that fall over the whole screen, as large at every zoom.
class Rain final : public Renderer {
public:
    Bounds LocalBounds() const override { return Bounds::Around({}, Vec3{1}); }

    float Strength = 0;  ///< From 0 to 1.
    float Lean = 0;      ///< How far they are blown to the right in a fall of 1.

private:
    void Draw(DrawList& list, const Camera& camera) override;
};

}  // namespace tarvello
