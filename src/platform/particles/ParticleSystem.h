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

    /// In the node's space, or in the world's if `InWorldSpace`.
    std::span<const Particle> Particles() { return Emitter().Particles(); }

    /// Up to date.
    const ParticleEmitter& Emitter();

    const ParticleSettings& Settings() const { return _emitter.Settings; }
    ParticleSettings& EditSettings();

    float SimulationSpeed() const { return _speed; }
    void SetSimulationSpeed(float speed);

    /// Every later `Play` repeats the same particles. Without a seed, each draws a new one.
    void SetSeed(uint32_t seed) { _seed = seed; }

    Bounds LocalBounds() const override;
    void Describe(Fields& fields) override;

    bool PlayOnEnable = true;
    bool Prewarm = false;  ///< Starts as if it had been playing for a particle's whole life.
    bool IsVisible = true;
    bool InWorldSpace = false;  ///< Particles stay behind when the node moves. Such a system is never culled.

private:
    void OnEnable() override;
    void OnDisable() override;
    void Draw(DrawList& list, const Camera& camera) override;

    void Start(float headStart);
    void CatchUp();
    Mat4 Birthplace() const;
    void ForEachInTree(const std::function<void(ParticleSystem&)>& action);

    ParticleEmitter _emitter;
    std::optional<uint64_t> _seed;
    float _speed = 1;
    double _caughtUpAt = 0;
    Bounds _emitted;  // Where `Emit` has put particles.
};

}  // namespace tarvello
