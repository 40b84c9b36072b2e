#pragma once

#include <span>
#include <vector>

#include "platform/math/Vectors.h"

/// Lines and polygons on the ground, as the world's x and z.
namespace tarvello::Outline {

using Points = std::vector<Vec2>;

/// A curve through the points, in steps of about `step`.
Points Smoothed(const Points& points, bool closed, float step);

/// For each point, where a line at a distance of 1 to the right passes it. Right is outside an anticlockwise polygon.
Points Sideways(const Points& points, bool closed);

bool IsClockwise(const Points& polygon);
bool Contains(std::span<const Vec2> polygon, Vec2 point);

/// Three indices for each triangle of an anticlockwise polygon that does not cross itself.
std::vector<uint32_t> Triangulate(const Points& polygon);

/// From 0 to 1, changing smoothly over about one unit, and always the same at one point.
float Noise(Vec2 point);

}  // namespace tarvello::Outline
