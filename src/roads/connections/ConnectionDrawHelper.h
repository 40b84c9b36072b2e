#pragma once

#include "platform/math/Color.h"
#include "platform/math/Vectors.h"

namespace tarvello {

class MeshRenderer;

/// Gives a renderer a flat piece of a connection between two points of the world, and lays it on the first.
namespace ConnectionDrawHelper {

void GenerateConnectionMesh(MeshRenderer& renderer, Vec3 start, Vec3 end, Color color);
void GenerateSquaredConnectorEnds(MeshRenderer& renderer, Vec3 start, Vec3 end, Color color);
void GenerateRoundConnectorEnds(MeshRenderer& renderer, Vec3 start, Vec3 end, Color color);

}  // namespace ConnectionDrawHelper

}  // namespace tarvello
