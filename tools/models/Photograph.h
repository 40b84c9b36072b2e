#pragma once

#include "models/Mesh.h"
#include "sprites/Picture.h"

namespace tarvello::tools {

/// The ground that takes a model's shadow, which fades just beyond it. An empty one takes none.
struct Footprint {
    glm::vec2 Low{0};
    glm::vec2 High{0};
};

/// Draws a mesh as the game's camera sees it, with the pivot at its origin.
Picture Photograph(const Mesh& mesh, float pixelsPerUnit, Footprint footprint);

}  // namespace tarvello::tools
