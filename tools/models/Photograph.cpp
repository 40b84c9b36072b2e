#include "models/Photograph.h"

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
constexpr int Faint = 8;          // An alpha that nobody misses.
constexpr float ShortSide = 0.15f;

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

/// A convex polygon around what can be seen of the film, anticlockwise, in units from the origin. Its sides run
/// in up to sixteen directions, the map's axes among them.
std::vector<vec2> Outline(const Image& film, vec2 origin, float pixelsPerUnit) {
    std::vector<vec2> edge;
    for (int y = 0; y < film.Size().y; ++y) {
        int first = 0, last = film.Size().x;
        while (first < last && film.At(first, y).a < Faint) ++first;
        while (first < last && film.At(last - 1, y).a < Faint) --last;
        if (first == last) continue;
        for (const ivec2 corner : {ivec2(first, y), {first, y + 1}, {last, y}, {last, y + 1}})
            edge.push_back((vec2(corner) - origin) * vec2(1, -1) / pixelsPerUnit);
    }
    if (edge.empty()) return {};

    // Each side's outward direction, and how far out it lies.
    std::vector<vec3> sides;
    vec2 quarter[]{{1, 0}, {2, 1}, {1, 1}, {1, 2}};
    while (sides.size() < 16) {
        for (vec2& outwards : quarter) {
            const auto reach = [&](vec2 point) { return glm::dot(point, outwards); };
            sides.emplace_back(outwards, reach(std::ranges::max(edge, {}, reach)));
            outwards = {-outwards.y, outwards.x};
        }
    }

    const auto cornerAfter = [&](size_t index) {
        const vec3 meeting = glm::cross(sides[index % sides.size()], sides[(index + 1) % sides.size()]);
        return -vec2(meeting) / meeting.z;
    };

    // Its neighbours can do the work of a short side, though not of two in a row.
    for (size_t index = 0; index < sides.size(); ++index) {
        const vec2 from = cornerAfter(index + sides.size() - 1);
        if (glm::distance(from, cornerAfter(index)) < ShortSide) sides.erase(sides.begin() + index);
    }
    std::vector<vec2> outline;
    for (size_t index = 0; index < sides.size(); ++index) outline.push_back(cornerAfter(index));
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
            .Outline = Outline(film, camera.Project(vec3(0)), pixelsPerUnit)};
}

}  // namespace tarvello::tools
