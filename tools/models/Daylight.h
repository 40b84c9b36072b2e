#pragma once

#include "models/DepthView.h"

namespace tarvello::tools {

/// The light of all our art: a warm sun from the upper left and a cool sky. Each is many lamps, so shadows are soft
/// and corners are dim.
class Daylight {
public:
    explicit Daylight(const Mesh& mesh);

    /// The light that reaches a point of a surface.
    glm::vec3 At(glm::vec3 position, glm::vec3 normal) const;

    /// How much of its light the mesh takes from a point of the ground, from 0 to 1.
    float ShadowAt(glm::vec3 position) const;

private:
    std::vector<DepthView> _sun;
    std::vector<DepthView> _sky;
};

}  // namespace tarvello::tools
