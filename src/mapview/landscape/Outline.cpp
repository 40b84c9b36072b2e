/*
 * Works on lists of ground points: rounds lines into curves, finds offsets beside them, tests
 * direction and containment, and cuts polygons into triangles. Open and closed lines share the
 * same code, which reaches neighbours through one index helper. Direction matters throughout: a
 * left turn has a positive cross product, and a convex polygon given clockwise yields no
 * triangles. The noise stands apart and depends on nothing but its point.
 */
#include "mapview/landscape/Outline.h"

#include <numeric>

#include "platform/reactive/Random.h"
#include "platform/values/Numbers.h"

namespace tarvello::Outline {
namespace {

float Cross(Vec2 a, Vec2 b) {
    return a.x * b.y - a.y * b.x;
}

/// Past its ends, a closed line comes round and an open one stays.
Vec2 At(const Points& points, ptrdiff_t index, bool closed) {
    const ptrdiff_t count = std::ssize(points);
    return points[closed ? (index + count) % count : Clamp(index, 0, count - 1)];
}

Vec2 RightOf(Vec2 from, Vec2 to) {
    // Two equal points have no direction, and normalizing their difference would divide by zero.
    return from == to ? Vec2{0} : glm::normalize(Vec2{to.y - from.y, from.x - to.x});
}

}  // namespace

Points Smoothed(const Points& points, bool closed, float step) {
    Points curve;
    // A closed line has as many stretches as points, an open one has one fewer.
    for (ptrdiff_t index = 0; index < std::ssize(points) - !closed; ++index) {
        // At the ends of an open line the missing neighbour is the end point itself, so the handle
        // there points straight along the stretch.
        const Vec2 from = points[index];
        const Vec2 to = At(points, index + 1, closed);
        const float length = glm::distance(from, to);

        // Handles in proportion to their own stretch keep a short one beside a long one from looping.
        const Vec2 leaving = from + glm::normalize(to - At(points, index - 1, closed)) * length / 3.0f;
        const Vec2 arriving = to - glm::normalize(At(points, index + 2, closed) - from) * length / 3.0f;

        // A length of 5 with a step of 2 gives 3 steps, at 0, 1/3 and 2/3. The end point is left
        // to the next stretch, which starts with it.
        const int steps = CeilToInt(length / step);
        for (int done = 0; done < steps; ++done) {
            const float t = static_cast<float>(done) / steps;
            const float s = 1 - t;
            curve.push_back(s * s * s * from + 3 * s * s * t * leaving + 3 * s * t * t * arriving + t * t * t * to);
        }
    }
    // No further stretch follows to supply the last point of an open line.
    if (!closed && !points.empty()) curve.push_back(points.back());
    return curve;
}

Points Sideways(const Points& points, bool closed) {
    Points sideways;
    for (ptrdiff_t index = 0; index < std::ssize(points); ++index) {
        const Vec2 before = RightOf(At(points, index - 1, closed), points[index]);
        const Vec2 after = RightOf(points[index], At(points, index + 1, closed));
        // This is where the two shifted lines meet: normals (1, 0) and (0, 1) give (1, 1), the
        // corner of both. At an open end one normal is zero and the other is used as it is. The
        // lower bound of 0.5 keeps a sharp turn from throwing the point far out.
        sideways.push_back((before + after) / std::max(1 + glm::dot(before, after), 0.5f));
    }
    return sideways;
}

bool IsClockwise(const Points& polygon) {
    float area = 0;
    // The sum is twice the signed area, but only its sign is needed.
    for (size_t index = 0; index < polygon.size(); ++index) area += Cross(polygon[index], At(polygon, index + 1, true));
    return area < 0;
}

bool Contains(std::span<const Vec2> polygon, Vec2 point) {
    bool inside = false;
    for (size_t index = 0; index < polygon.size(); ++index) {
        const Vec2 from = polygon[index];
        const Vec2 to = polygon[index + 1 == polygon.size() ? 0 : index + 1];
        // An edge counts only if its ends lie on different sides of the point's height. That skips
        // level edges, so the division below never meets a zero, and a corner at that very height
        // is not counted twice where the outline passes through.
        if ((from.y > point.y) == (to.y > point.y)) continue;
        if (point.x < from.x + (to.x - from.x) * (point.y - from.y) / (to.y - from.y)) inside = !inside;
    }
    return inside;
}

// Cuts off every other corner that it can in each round, which keeps the triangles from growing long and thin.
std::vector<uint32_t> Triangulate(const Points& polygon) {
    std::vector<uint32_t> left(polygon.size());
    std::iota(left.begin(), left.end(), 0);

    std::vector<uint32_t> triangles;
    // Stops after a round that cuts nothing, whether fewer than three corners are left or none of
    // them can be cut.
    for (size_t before = 0; left.size() != std::exchange(before, left.size());) {
        for (size_t at = 0; at < left.size() && left.size() >= 3; ++at) {
            const std::array corner{left[(at + left.size() - 1) % left.size()], left[at], left[(at + 1) % left.size()]};
            const std::array ear{polygon[corner[0]], polygon[corner[1]], polygon[corner[2]]};
            const auto isInside = [&](uint32_t other) {
                return Contains(ear, polygon[other]) && std::ranges::count(corner, other) == 0;
            };
            // At a right turn, or with another corner inside, the triangle would not lie wholly
            // within the polygon.
            if (Cross(ear[1] - ear[0], ear[2] - ear[1]) < 0 || std::ranges::any_of(left, isInside)) continue;

            triangles.insert(triangles.end(), corner.begin(), corner.end());
            // The next corner slides into this place and the loop steps past it. A convex hexagon
            // loses 0, 2 and 4 in the first round and 1 in the second, which makes four triangles.
            left.erase(left.begin() + at);
        }
    }
    return triangles;
}

float Noise(Vec2 point) {
    const Vec2i cell{glm::floor(point)};
    const auto at = [cell](int x, int y) {
        // The seed belongs to a grid corner, so neighbouring cells agree on their shared corners
        // and the noise has no seams. The long long factors keep the products from overflowing an
        // int.
        return RandomSource((cell.x + x) * 73856093LL + (cell.y + y) * 19349663LL).Value();
    };
    const Vec2 share = glm::smoothstep(Vec2{0}, Vec2{1}, glm::fract(point));
    return Lerp(Lerp(at(0, 0), at(1, 0), share.x), Lerp(at(0, 1), at(1, 1), share.x), share.y);
}

}  // namespace tarvello::Outline
