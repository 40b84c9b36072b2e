#pragma once

#include <array>

#include "models/Paint.h"

namespace tarvello::tools {

/// In a model x and y are those of the map's cells, and z is up.
struct Triangle {
    std::array<glm::vec3, 3> Corners;
    std::array<glm::vec3, 3> Normals;  ///< Either way round: a surface is lit on the side that is seen.
    int PaintIndex = 0;
};

struct Mesh {
    std::vector<Triangle> Triangles;
    std::vector<Paint> Paints;
};

/// Recipes for signs, by emoji.
using Emblems = std::map<std::string, Image>;

/// The solids of a written-out description. The mesh points into `emblems`.
Mesh BuildMesh(const std::vector<Statement>& shapes, const Emblems& emblems);

}  // namespace tarvello::tools
