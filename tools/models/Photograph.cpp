#include "models/Photograph.h"

#include <numbers>

#include "models/Daylight.h"

namespace tarvello::tools {
namespace {

using glm::ivec2;
using glm::vec2;
using glm::vec3;
using glm::vec4;

constexpr vec3 ToCamera{-0.612372f, -0.612372f, 0.5f};  // Pitch 30, yaw 45.
constexpr int Samples = 3;                              // Along each side of a pixel.
constexpr float ShadowReach = 0.3f;
constexpr vec4 ShadowColour = vec4(0.04f, 0.12f, 0.2f, 1) * 0.46f;
constexpr vec3 SignLight{0.98f};  // Signs shine, so that they can be read on a wall in the shade.
constexpr int OutlineDirections = 24;

vec3 NormalAt(const Triangle& triangle, vec3 position) {
    vec3 normal = triangle.Normals[0];
    const auto& [a, b, c] = triangle.Corners;
    const vec3 plane = glm::cross(b - a, c - a);
    if (normal != triangle.Normals[1] || normal != triangle.Normals[2]) {
        const auto weight = [&](vec3 from, vec3 to) { return glm::dot(glm::cross(to - from, position - from), plane); };
        normal = glm::normalize(triangle.Normals[0] * weight(b, c) + triangle.Normals[1] * weight(c, a) +
                                triangle.Normals[2] * weight(a, b));
    }
    const bool seenFromBehind = glm::dot(plane, normal) * glm::dot(plane, ToCamera) < 0;
    return seenFromBehind ? -normal : normal;
}

/// Colours deepen in the shade, as a painter would have it, instead of turning grey.
vec3 Lit(vec3 colour, vec3 light) {
    const vec3 hue = colour / std::max({colour.r, colour.g, colour.b, 0.01f});
    return FromLinear(colour * light * glm::mix(vec3(1), hue, 0.5f * std::max(0.0f, 1 - light.g)));
}

class Camera {
public:
    Camera(const Mesh& mesh, float pixelsPerUnit, Footprint footprint)
        : _mesh(mesh), _footprint(footprint), _view(mesh, ToCamera, pixelsPerUnit * Samples, 0.6f), _light(mesh) {}

    ivec2 Size() const { return _view.Size() / Samples; }

    /// In pixels from the top left.
    vec2 Project(vec3 position) const { return vec2(_view.Project(position)) / float{Samples}; }

    Pixel Expose(ivec2 pixel) const {
        // Light changes slowly, so the samples of a pixel that lie on the same surface share it.
        int litPaint = DepthView::Nothing;
        vec3 litNormal{0}, light{0}, ground{0};
        vec4 sum{0};
        int uncovered = 0;
        for (int index = 0; index < Samples * Samples; ++index) {
            const ivec2 sample = pixel * Samples + ivec2(index % Samples, index / Samples);
            const int shown = _view.TriangleAt(sample);
            if (shown == DepthView::Nothing) {
                if (uncovered++ == 0) ground = _view.PositionAt(sample);
                continue;
            }
            const Triangle& triangle = _mesh.Triangles[shown];
            const vec3 position = _view.PositionAt(sample);
            const vec3 normal = NormalAt(triangle, position);
            if (triangle.PaintIndex != litPaint || glm::dot(normal, litNormal) < 0.95f) {
                litPaint = triangle.PaintIndex;
                litNormal = normal;
                light = _mesh.Paints[litPaint].Emblem ? SignLight : _light.At(position, normal);
            }
            sum += vec4(Lit(_mesh.Paints[litPaint].At(position, normal), light), 1);
        }
        if (uncovered > 0) sum += ShadowColour * (ShadowAt(ground) * uncovered);
        return sum * (255.0f / (Samples * Samples)) + 0.5f;
    }

private:
    float ShadowAt(vec3 ground) const {
        const float outside = glm::distance(vec2(ground), glm::clamp(vec2(ground), _footprint.Low, _footprint.High));
        if (_footprint.Low == _footprint.High || outside >= ShadowReach) return 0;
        // The faintest shade is left out, or it would show the footprint's shape.
        return std::max(0.0f, _light.ShadowAt(ground) - 0.06f) * (1 - glm::smoothstep(0.0f, ShadowReach, outside));
    }

    const Mesh& _mesh;
    Footprint _footprint;
    DepthView _view;
    Daylight _light;
};

/// The mesh's outermost corners, anticlockwise, in units from the origin. None for a mesh so small that they merge into
/// a point or a line: its sprite is then drawn whole.
std::vector<vec2> Outline(const Mesh& mesh, const Camera& camera, float pixelsPerUnit) {
    std::vector<vec2> corners;
    for (const Triangle& triangle : mesh.Triangles) {
        for (const vec3 corner : triangle.Corners) {
            corners.push_back((camera.Project(corner) - camera.Project(vec3(0))) * vec2(1, -1) / pixelsPerUnit);
        }
    }

    std::vector<vec2> outline;
    for (int step = 0; step < OutlineDirections; ++step) {
        const float angle = 2 * std::numbers::pi_v<float> * (step + 0.5f) / OutlineDirections;
        const vec2 outwards{std::cos(angle), std::sin(angle)};
        const vec2 outermost = std::ranges::max(corners, {}, [&](vec2 corner) { return glm::dot(corner, outwards); });
        const auto isNear = [&](vec2 other) { return glm::distance(other, outermost) < 0.08f; };
        if (std::ranges::none_of(outline, isNear)) outline.push_back(outermost);
    }
    if (outline.size() < 3) outline.clear();
    return outline;
}

}  // namespace

Picture Photograph(const Mesh& mesh, float pixelsPerUnit, Footprint footprint) {
    const Camera camera(mesh, pixelsPerUnit, footprint);
    Image film(camera.Size());
    for (int y = 0; y < film.Size().y; ++y) {
        for (int x = 0; x < film.Size().x; ++x) film.At(x, y) = camera.Expose({x, y});
    }

    // A clear pixel all round lets the edges fade when the sprite is magnified.
    const auto [visibleCorner, visibleSize] = film.VisibleBounds();
    const ivec2 corner = visibleCorner - 1, size = visibleSize + 2;
    const vec2 origin = (camera.Project(vec3(0)) - vec2(corner)) / vec2(size);
    return {.Pixels = film.Cropped(corner, size),
            .Pivot = {origin.x, 1 - origin.y},
            .PixelsPerUnit = pixelsPerUnit,
            .Outline = Outline(mesh, camera, pixelsPerUnit)};
}

}  // namespace tarvello::tools
