#pragma once

#include "models/Mesh.h"
#include "sprites/Picture.h"

namespace tarvello::tools {

/// Draws a mesh as the game's camera sees it, with the pivot at its origin. Its shadow falls on a footprint of so
/// many cells and fades just beyond; without a footprint there is none.
Picture Photograph(const Mesh& mesh, float pixelsPerUnit, glm::vec2 footprint);

}  // namespace tarvello::tools
