#pragma once

#include <optional>
#include <span>

#include "platform/particles/ParticleSettings.h"

namespace tarvello {

class DrawList;

struct Particle {
    Vec3 Position{};
    float Age = 0;
    float Lifetime = 0;

    // As it was born.
    Vec3 Origin{};
    Vec3 Velocity{};
    float Size = 0;
    float Rotation = 0;
    float Spin = 0;
    uint32_t Variant = 0;  ///< Picks its sprite and its colour.
};

/// Makes, moves and draws particles, for the world and the canvas alike. A particle depends only on the seed, its
/// number and its age, so one long step gives what many short ones do, at the cost of one.
class ParticleEmitter {
public:
    /// Starts the first round anew. Live particles stay.
    void Play(uint64_t seed);

    /// Makes no more; those that are live go on.
    void Stop() { _emitting = false; }
    void Clear() { _particles.clear(); }

    void Advance(double seconds);

    /// One particle, at a point of the emitter's space.
    void Emit(Vec3 position);

    bool IsEmitting() const { return _emitting; }
    bool IsAlive() const { return _emitting || !_particles.empty(); }
    std::span<const Particle> Particles() const { return _particles; }

    /// Draws them facing the viewer, through the list's transform and material. Leaves the list in screen space.
    void Draw(DrawList& list, const TextureRef& mainTexture, Color tint = {}) const;

    ParticleSettings Settings;

private:
    enum class Cause { Rate, Burst, Call };

    void EmitBetween(double from, double to);
    void Spawn(Cause cause, int64_t number, double age, std::optional<Vec3> position = {});
    void Move(Particle& particle) const;

    std::vector<Particle> _particles;
    uint64_t _seed = 0;
    int64_t _calls = 0;
    double _time = 0;  // Since `Play`.
    bool _emitting = false;
};

}  // namespace tarvello
