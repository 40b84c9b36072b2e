#pragma once

#include <vector>

#include "platform/assets/Sprite.h"
#include "platform/math/Color.h"

namespace tarvello {

class Fields;

/// What an emitter makes. Each `Vec2` is a range, from which every particle draws its own value; lists "over life" are
/// spread evenly from birth to death.
struct ParticleSettings {
    float Duration = 1;  ///< Of one round of emitting.
    bool Loop = true;
    float Rate = 10;  ///< Per second.
    int Burst = 0;    ///< At the start of each round.
    int MaxParticles = 1000;

    Vec3 ShapeScale{0};  ///< The size of the box in which particles are born.
    Vec3 Direction{0, 1, 0};
    float Spread = 0;  ///< How many degrees a particle may stray from `Direction`; 180 is anywhere.
    Vec3 Acceleration{0};
    float Drag = 0;  ///< How quickly the starting speed fades, per second.

    Vec2 Lifetime{1};
    Vec2 Speed{1};
    Vec2 Size{1};      ///< Of its width.
    Vec2 Rotation{0};  ///< Degrees.
    Vec2 Spin{0};      ///< Degrees per second.

    std::vector<Color> StartColors;  ///< Each particle takes one.
    std::vector<Color> ColorOverLife;
    std::vector<float> SizeOverLife;

    /// Each particle takes one; with none it shows the material's main texture.
    std::vector<SpriteRef> Sprites;
    float FramesPerSecond = 0;  ///< Above 0, a particle flips through the sprites.

    float LongestLifetime() const { return std::max(Lifetime.x, Lifetime.y); }

    /// How far from its birthplace any part of a particle can get.
    float Reach() const;

    void Describe(Fields& fields);
};

}  // namespace tarvello
