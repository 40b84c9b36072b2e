/*
 * Hides the particle system's own drawing and sends its particles to the canvas's draw list
 * instead, with this graphic's colour and the system's own material.
 */
#include "platform/canvas/graphics/CanvasParticles.h"

#include "platform/canvas/graphics/Painter.h"
#include "platform/particles/ParticleSystem.h"

namespace tarvello {

REGISTER_COMPONENTS(CanvasParticles);

void CanvasParticles::OnCreate() {
    Graphic::OnCreate();
    _system = GetNode().Require<ParticleSystem>();
    _system->IsVisible = false;
}

void CanvasParticles::Draw(Painter& painter) {
    if (!_system || !_system->IsEnabled()) return;
    const MaterialRef& material = _system->GetMaterial();
    DrawList& list = painter.Begin(material.get());
    _system->Emitter().Draw(list, material->MainTexture, GetColor());
}

}  // namespace tarvello
