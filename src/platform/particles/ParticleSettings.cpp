/*
 * Bounds how far particles can get under these settings, and names each setting for Fields.
 */
#include "platform/particles/ParticleSettings.h"

#include "platform/json/Fields.h"

namespace tarvello {

float ParticleSettings::Reach() const {
    const float life = LongestLifetime();
    // With drag a particle coasts for less than 1 / Drag seconds' worth of its speed: speed 6,
    // drag 2 and lifetime 5 give 3, not 30.
    const float flight = std::max(std::abs(Speed.x), std::abs(Speed.y)) * (Drag > 0 ? std::min(life, 1 / Drag) : life);
    const float fall = glm::length(Acceleration) * life * life / 2;

    float tallest = 1;
    for (const SpriteRef& sprite : Sprites) {
        if (sprite) tallest = std::max(tallest, sprite->Size().y / sprite->Size().x);
    }
    const float growth = SizeOverLife.empty() ? 1 : std::ranges::max(SizeOverLife);
    // The full width, not half of it, leaves room for the corners of a particle turned any way.
    return flight + fall + std::max(Size.x, Size.y) * growth * tallest;
}

void ParticleSettings::Describe(Fields& fields) {
    fields("Duration", Duration)("Loop", Loop)("Rate", Rate)("Burst", Burst)("MaxParticles", MaxParticles);
    fields("ShapeScale", ShapeScale)("Direction", Direction)("Spread", Spread);
    fields("Acceleration", Acceleration)("Drag", Drag);
    fields("Lifetime", Lifetime)("Speed", Speed)("Size", Size)("Rotation", Rotation)("Spin", Spin);
    fields("StartColors", StartColors)("ColorOverLife", ColorOverLife)("SizeOverLife", SizeOverLife);
    fields("Sprites", Sprites)("FramesPerSecond", FramesPerSecond);
}

}  // namespace tarvello
