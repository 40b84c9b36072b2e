/*
 * Turns written-out shapes into triangles with normals and paints. Add looks up the verb and runs
 * its build method on a copy of the sculptor, so a frame reaches the shapes inside a group but not
 * those after it. The build methods adjust that frame, choose a paint with Use, and give points in
 * their own frame to Loft or Revolve, which place them in the mesh. Use has to come before the
 * triangles it is for, as AddTriangle takes the paint that was added last. The copies share one
 * mesh.
 */
#include "models/Mesh.h"

#include <numbers>

#include <fmt/format.h>
#include <glm/gtx/transform.hpp>

namespace tarvello::tools {
namespace {

using glm::vec2;
using glm::vec3;

constexpr float Pi = std::numbers::pi_v<float>;

/// Up to three numbers; those left out are 0.
vec3 Triple(const Statement& line, std::string_view text) {
    std::vector<float> values = line.EvaluateList(text);
    if (values.size() > 3) line.Fail(fmt::format("\"{}\" has too many numbers", text));
    values.resize(3);
    return {values[0], values[1], values[2]};
}

/// One number for all three, or three.
vec3 Extent(const Statement& line, std::string_view text) {
    // A comma sends the text to Triple, which fills up with 0: `2` becomes 2, 2, 2, but `2,1`
    // becomes 2, 1, 0.
    return text.find(',') == text.npos ? vec3(line.Evaluate(text)) : Triple(line, text);
}

/// The words from the third on, each a pair of numbers.
std::vector<vec2> Profile(const Statement& line) {
    // Position and paint are the first two words, so two entries after them make four. For a
    // prism, the first of those entries is the depth.
    if (line.Words.size() < 4) line.Fail("a profile needs at least two points");
    std::vector<vec2> points;
    for (size_t index = 2; index < line.Words.size(); ++index) points.emplace_back(Triple(line, line.Words[index]));
    return points;
}

/// Adds solids to a mesh, in a frame of its own.
class Sculptor {
public:
    Sculptor(Mesh& mesh, const Emblems& emblems) : _mesh(mesh), _emblems(emblems) {}

    void Add(const Statement& line) const {
        struct Shape {
            void (Sculptor::*Build)(const Statement&);
            std::string_view Options;
        };
        static const std::map<std::string_view, Shape> Shapes = {
            {"at", {&Sculptor::Group, "turn tilt lean scale"}},
            {"box", {&Sculptor::Box, "top inset"}},
            {"prism", {&Sculptor::Prism, "ends"}},
            {"lathe", {&Sculptor::Lathe, "lumps sides"}},
            {"ball", {&Sculptor::Ball, "lumps sides"}},
            {"rod", {&Sculptor::Rod, "tip ends"}},
            {"emblem", {&Sculptor::Emblem, ""}},
        };
        const auto shape = Shapes.find(line.Verb);
        if (shape == Shapes.end()) line.Fail(fmt::format("there is no shape or part \"{}\"", line.Verb));
        line.AllowOnly(shape->second.Options);

        Sculptor inner = *this;
        // Multiplied on the right, the move happens inside the enclosing frame, so a group's turn
        // and scale also act on the positions of its shapes.
        inner._frame *= glm::translate(Triple(line, line.Word(0)));
        // Set anew for each shape, so lumps are not handed down.
        inner._lumps = line.Number("lumps", 0);
        (inner.*shape->second.Build)(line);
    }

private:
    // at X,Y,Z [turn=DEGREES about z] [tilt= about x] [lean= about y] [scale=]
    void Group(const Statement& line) {
        // The rightmost factor acts first: a point is scaled, then leaned, tilted and turned.
        _frame *= glm::rotate(glm::radians(line.Number("turn", 0)), vec3(0, 0, 1)) *
                  glm::rotate(glm::radians(line.Number("tilt", 0)), vec3(1, 0, 0)) *
                  glm::rotate(glm::radians(line.Number("lean", 0)), vec3(0, 1, 0)) *
                  glm::scale(Extent(line, line.Option("scale", "1")));
        for (const Statement& inner : line.Body) Add(inner);
    }

    // box X,Y,Z WIDTH,DEPTH,HEIGHT PAINT [top=PAINT] [inset=X,Y of the top]
    void Box(const Statement& line) {
        const vec3 size = Triple(line, line.Word(1));
        const vec2 inset = Extent(line, line.Option("inset", "0"));
        std::vector<vec3> bottom, top;
        for (const vec2 corner : {vec2(0, 0), vec2(1, 0), vec2(1, 1), vec2(0, 1)}) {
            bottom.emplace_back(corner * vec2(size), 0);
            // Each axis goes from the inset to the size less the inset: a width of 2 with an inset
            // of 0.5 puts the top's corners at x = 0.5 and 1.5.
            top.emplace_back(glm::mix(inset, vec2(size) - inset, corner), size.z);
        }
        // Loft has one paint for both ends, so `top` colours the bottom too.
        Loft(line, bottom, top, line.Word(2), line.Option("top", line.Word(2)));
    }

    // prism X,Y,Z PAINT DEPTH X,Z X,Z ... [ends=PAINT]: an outline that can all be seen from its first point.
    void Prism(const Statement& line) {
        const std::vector<vec2> profile = Profile(line);
        std::vector<vec3> front, back;
        // Entry 0 holds the depth in its x, so the outline starts at entry 1.
        for (size_t index = 1; index < profile.size(); ++index) {
            front.emplace_back(profile[index].x, 0, profile[index].y);
            back.emplace_back(profile[index].x, profile[0].x, profile[index].y);
        }
        Loft(line, front, back, line.Word(1), line.Option("ends", line.Word(1)));
    }

    // lathe X,Y,Z PAINT RADIUS,Z RADIUS,Z ... [lumps=SHARE] [sides=N]: fewer than ten sides are flat.
    void Lathe(const Statement& line) {
        Use(Paint::Read(line, line.Word(1)));
        Revolve(Profile(line), static_cast<int>(line.Number("sides", 20)));
    }

    // ball X,Y,Z RADIUS PAINT [lumps=SHARE] [sides=N]
    void Ball(const Statement& line) {
        const vec3 radius = Extent(line, line.Word(1));
        // Ten sides are the fewest that Revolve still lights smoothly. They give 5 rings, and 16
        // sides give 8.
        const int sides = static_cast<int>(line.Number("sides", radius.x < 0.08f ? 10 : 16));
        const int rings = std::max(3, sides / 2);
        std::vector<vec2> profile;
        for (int ring = 0; ring <= rings; ++ring) {
            // The outline climbs from the lower pole at (0, -1) to the upper one at (0, 1), which
            // makes the normals in Revolve point outwards.
            profile.emplace_back(std::sin(Pi * ring / rings), -std::cos(Pi * ring / rings));
        }
        // Scaling the frame and not the outline allows a different radius along each axis.
        _frame *= glm::scale(radius);
        Use(Paint::Read(line, line.Word(2)));
        Revolve(profile, sides);
    }

    // rod X,Y,Z X,Y,Z RADIUS PAINT [tip=RADIUS] [ends=PAINT]
    void Rod(const Statement& line) {
        // Add has already moved the frame to the first end, so only the way to the second is left.
        const vec3 axis = Triple(line, line.Word(1)) - Triple(line, line.Word(0));
        const float length = glm::length(axis);
        if (length == 0) line.Fail("this rod has no length");
        const vec3 up = axis / length;
        // The cross product with z shrinks to nothing as a rod nears upright, so steep rods are
        // crossed with x.
        const vec3 side = glm::normalize(glm::cross(up, std::abs(up.z) < 0.9f ? vec3(0, 0, 1) : vec3(1, 0, 0)));
        // From here on the frame's own z runs along the rod, and profile heights are distances
        // from its first end.
        _frame *= glm::mat4(glm::mat3(side, glm::cross(up, side), up));

        const float radius = line.Evaluate(line.Word(2));
        const float tip = line.Number("tip", radius);
        const int sides = radius < 0.025f ? 4 : 16;
        Use(Paint::Read(line, line.Word(3)));
        Revolve({{radius, 0}, {tip, length}}, sides);
        Use(Paint::Read(line, line.Option("ends", line.Word(3))));
        // The ends are discs, made by an outline that starts or stops at radius 0. With `tip=0`
        // the rod is a cone, and its far disc has no area and is dropped.
        Revolve({{0, 0}, {radius, 0}}, sides);
        Revolve({{tip, length}, {0, length}}, sides);
    }

    // emblem X,Y,Z RADIUS PAINT EMOJI: an upright disc that faces -y.
    void Emblem(const Statement& line) {
        constexpr float Filled = 0.76f;
        _frame *= glm::rotate(-Pi / 2, vec3(1, 0, 0)) * glm::scale(vec3(line.Evaluate(line.Word(1))));
        Paint paint = Paint::Read(line, line.Word(2));
        paint.Emblem = &_emblems.at(line.Word(3));
        // Leads from the mesh back to the disc, so it needs the finished frame. The disc's centre
        // goes to 0.5 and a point at 0.76 of the radius goes to 1; the rim, at about 1.16, lies
        // beyond the emblem.
        paint.ToEmblem = glm::translate(vec3(0.5f)) * glm::scale(vec3(0.5f / Filled)) * glm::inverse(_frame);
        Use(paint);
        Revolve({{0, 0}, {1, 0}}, 24);
    }

    // Joins two outlines point by point and closes both ends. `second` needs as many points as
    // `first`, in the same order.
    void Loft(const Statement& line, const std::vector<vec3>& first, const std::vector<vec3>& second,
              std::string_view sides, std::string_view ends) {
        Use(Paint::Read(line, sides));
        for (size_t index = 0; index < first.size(); ++index) {
            const size_t next = (index + 1) % first.size();
            AddFlat({first[index], first[next], second[next], second[index]});
        }
        Use(Paint::Read(line, ends));
        AddFlat(first);
        AddFlat(second);
    }

    void Revolve(const std::vector<vec2>& profile, int sides) {
        // A segment that climbs from (1, 0) to (1, 2) gets the normal (1, 0), away from the axis;
        // an outline written downwards gets the opposite.
        const auto normalOf = [&](size_t segment) {
            const vec2 along = profile[segment + 1] - profile[segment];
            return glm::normalize(vec2(along.y, -along.x));
        };
        // Light runs smoothly over a gentle bend, and breaks at a sharp one.
        const auto blended = [&](size_t segment, size_t neighbour) {
            const vec2 own = normalOf(segment);
            // Bends of up to about 45 degrees are blended. For segment 0 the neighbour below wraps
            // round to a huge number, which the range check turns away as well.
            if (neighbour >= profile.size() - 1 || glm::dot(own, normalOf(neighbour)) < 0.7f) return own;
            return own + normalOf(neighbour);
        };
        const auto turned = [&](vec2 point, int side) {
            // The half step turns flat sides to the axes: with four sides the corners stand at 45,
            // 135, 225 and 315 degrees.
            const float angle = 2 * Pi * (side + 0.5f) / sides;
            return vec3(point.x * std::cos(angle), point.x * std::sin(angle), point.y);
        };
        // Under an uneven scale, the frame itself would tilt normals off their surface; the
        // inverse transpose keeps them upright on it.
        const glm::mat3 turnNormal = glm::transpose(glm::inverse(glm::mat3(_frame)));

        for (size_t segment = 0; segment + 1 < profile.size(); ++segment) {
            const vec2 low = profile[segment], high = profile[segment + 1];
            const vec2 lowNormal = blended(segment, segment - 1), highNormal = blended(segment, segment + 1);
            for (int side = 0; side < sides; ++side) {
                const std::vector quad{turned(low, side), turned(low, side + 1), turned(high, side + 1),
                                       turned(high, side)};
                if (sides < 10) {
                    AddFlat(quad);
                    continue;
                }
                const vec3 normals[] = {turnNormal * turned(lowNormal, side), turnNormal * turned(lowNormal, side + 1),
                                        turnNormal * turned(highNormal, side + 1),
                                        turnNormal * turned(highNormal, side)};
                // Cuts the quad into corners 0, 1, 2 and 0, 2, 3.
                for (const int third : {2, 3}) {
                    AddTriangle({Placed(quad[0]), Placed(quad[third - 1]), Placed(quad[third])},
                                {normals[0], normals[third - 1], normals[third]});
                }
            }
        }
    }

    // Cuts the polygon into a fan from its first point. The normals come from placed corners, so
    // they already include the frame and the lumps.
    void AddFlat(const std::vector<vec3>& polygon) {
        for (size_t third = 2; third < polygon.size(); ++third) {
            const vec3 a = Placed(polygon[0]), b = Placed(polygon[third - 1]), c = Placed(polygon[third]);
            const vec3 normal = glm::cross(b - a, c - a);
            AddTriangle({a, b, c}, {normal, normal, normal});
        }
    }

    void AddTriangle(const std::array<vec3, 3>& corners, std::array<vec3, 3> normals) {
        // Where an outline touches the axis, two corners of a quad coincide and one of its
        // triangles has no area. Its normal could not be brought to length 1, so it is left out.
        if (glm::length(glm::cross(corners[1] - corners[0], corners[2] - corners[0])) < 1e-7f) return;
        for (vec3& normal : normals) normal = glm::normalize(normal);
        _mesh.Triangles.push_back({corners, normals, static_cast<int>(_mesh.Paints.size()) - 1});
    }

    vec3 Placed(vec3 point) const {
        // The noise depends on the point, so corners that neighbours share move together and the
        // surface stays closed. The frame's position is mixed in to make like shapes differ from
        // place to place.
        if (_lumps > 0) point *= 1 + _lumps * (2 * Noise(point * 2.3f + vec3(_frame[3]) * 17.0f) - 1);
        return _frame * glm::vec4(point, 1);
    }

    void Use(const Paint& paint) { _mesh.Paints.push_back(paint); }

    Mesh& _mesh;
    const Emblems& _emblems;
    glm::mat4 _frame{1};
    float _lumps = 0;
};

}  // namespace

Mesh BuildMesh(const std::vector<Statement>& shapes, const Emblems& emblems) {
    Mesh mesh;
    for (const Statement& shape : shapes) Sculptor(mesh, emblems).Add(shape);
    return mesh;
}

}  // namespace tarvello::tools
