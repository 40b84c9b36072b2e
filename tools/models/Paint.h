#pragma once

#include <glm/glm.hpp>

#include "base/Script.h"
#include "sprites/Image.h"

namespace tarvello::tools {

/// A point of a surface.
struct Spot {
    glm::vec3 Position;
    glm::vec2 Along;  ///< Where it lies on the surface: across, and up the slope.
};

/// What a surface looks like before light falls on it.
struct Paint {
    /// Gives the brightness, about 1, at a point.
    using Pattern = float (*)(const Spot&);

    /// Reads `#RRGGBB[~SHADE][:PATTERN]`. A shade below 1 darkens, one above mixes in white.
    static Paint Read(const Statement& line, std::string_view text);

    /// In linear light.
    glm::vec3 At(glm::vec3 position, glm::vec3 normal) const;

    glm::vec3 Colour{1};
    Pattern Grain = nullptr;

    /// A picture on top of the colour, and the way from a position to its place in the picture, from 0 to 1.
    const Image* Emblem = nullptr;
    glm::mat4 ToEmblem{1};
};

/// Smooth noise from 0 to 1, with about one bump per unit.
float Noise(glm::vec3 position);

// A gamma of 2 is close enough for painted art, and much quicker than the real curve.
inline glm::vec3 ToLinear(glm::vec3 colour) {
    return colour * colour;
}

inline glm::vec3 FromLinear(glm::vec3 light) {
    return glm::sqrt(glm::clamp(light, 0.0f, 1.0f));
}

}  // namespace tarvello::tools
