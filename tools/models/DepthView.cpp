/*
 * Draws a mesh onto a grid of samples, seen along one direction, and keeps the nearest triangle
 * for each sample. The constructor sets up the view, fits the grid to the mesh and then draws the
 * triangles; after that the grid is only read.
 */
#include "models/DepthView.h"

namespace tarvello::tools {

using glm::vec2;
using glm::vec3;

DepthView::DepthView(const Mesh& mesh, vec3 toEye, float samplesPerUnit, float margin) : _toEye(toEye) {
    // `toEye` must not point straight up or down, or this cross product is zero and has no
    // direction.
    const vec3 across = glm::normalize(glm::cross(vec3(0, 0, 1), toEye));
    const vec3 down = glm::cross(across, toEye);
    _toView = glm::transpose(glm::mat3(across * samplesPerUnit, down * samplesPerUnit, toEye));
    _fromView = glm::inverse(_toView);

    // Starting at 0 keeps the model's origin in view, even if the mesh lies to one side of it.
    vec2 low{0}, high{0};
    for (const Triangle& triangle : mesh.Triangles) {
        for (const vec3 corner : triangle.Corners) {
            const vec2 seen = _toView * corner;
            low = glm::min(low, seen);
            high = glm::max(high, seen);
        }
    }
    _corner = vec3(glm::floor(low - margin * samplesPerUnit), 0);
    _size = glm::ceil(high + margin * samplesPerUnit) - vec2(_corner);
    _samples.resize(_size.x * _size.y);
    for (int index = 0; index < std::ssize(mesh.Triangles); ++index) Draw(mesh.Triangles[index], index);
}

vec3 DepthView::PositionAt(glm::ivec2 sample) const {
    const Sample& shown = _samples[sample.y * _size.x + sample.x];
    const vec3 onRay = _fromView * (vec3(vec2(sample) + 0.5f, 0) + _corner);
    // Where no triangle was drawn, the step along `_toEye` cancels the height of `onRay` and so
    // ends at z = 0. This needs a `_toEye.z` other than 0.
    return onRay + _toEye * (shown.Triangle == Nothing ? -onRay.z / _toEye.z : shown.Nearness);
}

void DepthView::Draw(const Triangle& triangle, int index) {
    vec3 top = Project(triangle.Corners[0]), middle = Project(triangle.Corners[1]);
    vec3 bottom = Project(triangle.Corners[2]);
    if (middle.y < top.y) std::swap(top, middle);
    if (bottom.y < middle.y) std::swap(middle, bottom);
    if (middle.y < top.y) std::swap(top, middle);

    // A sample belongs to the triangle that covers its middle.
    const auto firstFrom = [](float edge, int limit) { return std::clamp<int>(std::ceil(edge - 0.5f), 0, limit); };
    // The last row is left out, so triangles that meet at an edge do not both claim it: from 1.2
    // to 3.6 the rows are 1, 2 and 3. A triangle without height gets no row, which also keeps
    // `crossing` from dividing by zero.
    for (int y = firstFrom(top.y, _size.y), lastRow = firstFrom(bottom.y, _size.y); y < lastRow; ++y) {
        const float row = y + 0.5f;
        const auto crossing = [row](vec3 from, vec3 to) {
            return from + (to - from) * ((row - from.y) / (to.y - from.y));
        };
        vec3 left = crossing(top, bottom);
        vec3 right = row < middle.y ? crossing(top, middle) : crossing(middle, bottom);
        if (right.x < left.x) std::swap(left, right);

        const float slope = (right.z - left.z) / std::max(right.x - left.x, 1e-6f);
        for (int x = firstFrom(left.x, _size.x), end = firstFrom(right.x, _size.x); x < end; ++x) {
            const float nearness = left.z + (x + 0.5f - left.x) * slope;
            Sample& sample = _samples[y * _size.x + x];
            if (nearness > sample.Nearness) sample = {nearness, index};
        }
    }
}

}  // namespace tarvello::tools
