#pragma once

#include "platform/particles/ParticleEmitter.h"
#include "platform/render/Renderer.h"

namespace tarvello {

/// Particles on a node, in game time. It catches up only when it is seen or asked, so one out of sight costs nothing.
/// Disabling it stops and clears it.
///
/// On a canvas, a `CanvasParticles` beside it does the drawing.
class ParticleSystem final : public Renderer {
public:
    // These four also reach the systems on the nodes below.

    /// Does nothing while it is emitting.
    void Play();

    /// Makes no more particles; those that are live go on.
    void Stop();
    void Clear();

    /// Starts anew, as if it had been playing for that long.
    void Simulate(float seconds);

    /// One particle, at a point of the node's space.
    void Emit(Vec3 position);

    /// Emitting, or with particles left.
    bool IsPlaying() { return Emitter().IsAlive(); }

    /// In the node's space.
    std::span<const Particle> Particles() { return Emitter().Particles(); }

    /// Up to date.
    const ParticleEmitter& Emitter();

    const ParticleSettings& Settings() const { return _emitter.Settings; }
    ParticleSettings& EditSettings();

    void SetSimulationSpeed(float speed);

    Bounds LocalBounds() const override;
    void Describe(Fields& fields) override;

    bool PlayOnEnable = true;
    bool IsVisible = true;

private:
    void OnEnable() override;
    void OnDisable() override;
    void Draw(DrawList& list, const Camera& camera) override;

    void Start(float headStart);
    void CatchUp();
    void ForEachInTree(const std::function<void(ParticleSystem&)>& action);

    ParticleEmitter _emitter;
    float _speed = 1;
    double _caughtUpAt = 0;
    Bounds _emitted;  // Where `Emit` has put particles.
};

}  // namespace tarvello
