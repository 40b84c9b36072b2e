#pragma once

#include "platform/canvas/graphics/Graphic.h"

namespace tarvello {

class ParticleSystem;

/// Draws its node's `ParticleSystem` in its turn on the canvas, faded and masked like all else there.
class CanvasParticles final : public Graphic {
public:
    CanvasParticles() { SetRaycastTarget(false); }

    void Paint(Painter& painter) override { Draw(painter); }  // Particles fly far beyond their rectangle.

private:
    void OnCreate() override;
    void Draw(Painter& painter) override;

    Ref<ParticleSystem> _system;
};

}  // namespace tarvello
