/*
 * Builds flat meshes in steps: Spiral or the caller supplies points, MetaMesh appends them and
 * hands back their indexes, fans, strips and quads join the indexes into triangles, and
 * CreateMeshFrom moves the lists into a Mesh. Indexes stay valid because vertices are only ever
 * appended. Seen with x to the right and y up, lines and caps are wound clockwise, while areas and
 * borders take the winding of their contours, so a clockwise contour matches the rest.
 */
#include "mapview/meshes/MeshUtils.h"

#include "platform/values/Numbers.h"

namespace tarvello::MeshUtils {
namespace {

/// Zero between equal points.
Vec3 Direction(Vec3 from, Vec3 to) {
    // Normalizing a zero vector would divide by zero and put NaN into the vertices.
    return from == to ? Vec3{0} : glm::normalize(to - from);
}

// The unit vector a quarter turn anticlockwise from the way ahead, with z ignored: from (0, 0) to
// (3, 0) it is (0, 1).
Vec3 LeftOf(Vec3 from, Vec3 to) {
    return Direction({to.y, from.x, 0}, {from.y, to.x, 0});
}

int Following(VerticeIndexes contour, int index) {
    return index == contour.EndIndex ? contour.StartIndex : index + 1;
}

// Both ends are included, so 5 points over 90 degrees lie 22.5 apart. A single point lands on the
// start, since the divisor is kept at 1 or more. A positive turn is anticlockwise.
Points Spiral(Vec3 centre, float startAngle, float turn, Vec2 radii, int count) {
    Points points;
    for (int index = 0; index < count; ++index) {
        const float share = static_cast<float>(index) / std::max(count - 1, 1);
        const float angle = glm::radians(startAngle + turn * share);
        points.push_back(centre + Vec3{std::cos(angle), std::sin(angle), 0} * Lerp(radii.x, radii.y, share));
    }
    return points;
}

// Runs clockwise from `toStart`, of which only the direction counts. The fan stays open, as its
// flat side lies against the line. It takes three arc vertices to give the cap any area: two are
// just the ends of the diameter.
void AddHalfCircleTo(MetaMesh& mesh, Vec3 toStart, Vec3 centre, float radius, int numVertices, Color color) {
    const VerticeIndexes arc =
        mesh.Add(GenerateArcVertices(AngleFromAxisX(toStart), 180, radius, centre, numVertices), color);
    mesh.AddTrinaglesFor(mesh.Add(centre, color), arc, false);
}

// Walks the segments, taking off each length passed: with lengths 3 and 4, position 5 lies 2 into
// the second. Beyond the end it gives the last point, which also absorbs rounding in the last
// dash. The contour must not be empty.
Vec3 GetPositionOnContour(const Points& contour, float position) {
    for (size_t next = 1; next < contour.size(); ++next) {
        const float length = glm::distance(contour[next - 1], contour[next]);
        if (position <= length) return contour[next - 1] + Direction(contour[next - 1], contour[next]) * position;
        position -= length;
    }
    return contour.back();
}

// The fan starts at the origin, so each straight line from there to the contour has to stay inside
// the shape.
void AddArea(MetaMesh& mesh, const Points& vertices, Color color) {
    const VerticeIndexes contour = mesh.Add(vertices, color);
    mesh.AddTrinaglesFor(mesh.Add(Vec3{0}, color), contour, true);
}

}  // namespace

void MetaMesh::Add(const MetaMesh& other) {
    // Must come before the vertices are appended, because the old count is the offset: with 4
    // vertices here, the other mesh's index 2 becomes 6.
    for (const uint32_t index : other.Triangles) Triangles.push_back(Vertices.size() + index);
    Vertices.insert(Vertices.end(), other.Vertices.begin(), other.Vertices.end());
    Colors.insert(Colors.end(), other.Colors.begin(), other.Colors.end());
}

int MetaMesh::Add(Vec3 vertex, Color color) {
    Vertices.push_back(vertex);
    Colors.push_back(color);
    return static_cast<int>(Vertices.size()) - 1;
}

// An empty span gives an end one below the start, such as {4, 3}, and the loops over a contour
// then do nothing.
VerticeIndexes MetaMesh::Add(std::span<const Vec3> vertices, Color color) {
    const int start = static_cast<int>(Vertices.size());
    for (const Vec3 vertex : vertices) Add(vertex, color);
    return {start, static_cast<int>(Vertices.size()) - 1};
}

void MetaMesh::AddTraingleFor(int first, int second, int third) {
    for (const int index : {first, second, third}) Triangles.push_back(index);
}

// For a contour of 4 vertices, an open fan has 3 triangles; a completed one adds a fourth from the
// last vertex back to the first.
void MetaMesh::AddTrinaglesFor(int centre, VerticeIndexes contour, bool completed) {
    const int last = completed ? contour.EndIndex : contour.EndIndex - 1;
    for (int index = contour.StartIndex; index <= last; ++index)
        AddTraingleFor(centre, index, Following(contour, index));
}

// Each step fills the quad between two neighbouring pairs. With inner {4, 7} and outer {0, 3}, the
// first adds (4, 0, 5) and (5, 0, 1), the last (7, 3, 4) and (4, 3, 0).
void MetaMesh::AddTrinaglesFor(VerticeIndexes inner, VerticeIndexes outer) {
    for (int in = inner.StartIndex, out = outer.StartIndex; in <= inner.EndIndex; ++in, ++out) {
        AddTraingleFor(in, out, Following(inner, in));
        AddTraingleFor(Following(inner, in), out, Following(outer, out));
    }
}

MeshRef CreateMeshFrom(MetaMesh mesh) {
    return std::make_shared<Mesh>(std::move(mesh.Vertices), std::move(mesh.Triangles), std::vector<Vec2>{},
                                  std::move(mesh.Colors));
}

float AngleFromAxisX(Vec2 vector) {
    const float angle = glm::degrees(std::atan2(vector.y, vector.x));
    // Straight down gives -90 and so 270; the axis itself gives 360, not 0.
    return angle > 0 ? angle : angle + 360;
}

Points GenerateArcVertices(Vec3 start, Vec3 end, Vec3 centre, int numVertices) {
    const float startAngle = AngleFromAxisX(start - centre);
    // From 350 to 10 degrees the difference of -340 wraps to 20. From 10 to 350 it is 340, which
    // the return turns into -20. A half turn stays at 180 and runs anticlockwise.
    const float turn = Repeat(AngleFromAxisX(end - centre) - startAngle, 360);
    const Vec2 radii{glm::distance(start, centre), glm::distance(end, centre)};
    return Spiral(centre, startAngle, turn > 180 ? turn - 360 : turn, radii, numVertices);
}

Points GenerateArcVertices(float startAngle, float deltaAngle, float radius, Vec3 centre, int numVertices) {
    return Spiral(centre, startAngle, -deltaAngle, Vec2{radius}, numVertices);
}

Points GenerateRoundedRectVertices(Vec2 size, Vec3 centre, float radius, int numCornerVertices) {
    Points contour;
    float angle = 90;
    for (const Vec2 corner : {Vec2{1, 1}, Vec2{1, -1}, Vec2{-1, -1}, Vec2{-1, 1}}) {
        // The centre of the corner's arc: for size (10, 6) and radius 1, the first lies at (4, 2)
        // from the middle. A radius above half the shorter side would make these centres change
        // sides.
        const Vec3 pivot = centre + Vec3{corner * (size / 2.0f - radius), 0};
        std::ranges::copy(GenerateArcVertices(angle, 90, radius, pivot, numCornerVertices),
                          std::back_inserter(contour));
        angle -= 90;
    }
    return contour;
}

void AddLineTo(MetaMesh& mesh, Vec3 start, Vec3 end, float thick, Color color) {
    const Vec3 side = LeftOf(start, end) * thick / 2.0f;
    const int first = mesh.Add(std::array{start + side, end + side, end - side, start - side}, color).StartIndex;
    mesh.AddTraingleFor(first, first + 1, first + 2);
    mesh.AddTraingleFor(first + 2, first + 3, first);
}

void AddRoundedLineTo(MetaMesh& mesh, Vec3 start, Vec3 end, float thick, Color color, int numCornerVertices) {
    const float radius = thick / 2;
    // Pulling the body in by the radius makes room for the caps, so the line should be at least as
    // long as it is thick.
    const Vec3 inward = Direction(start, end) * radius;
    AddLineTo(mesh, start + inward, end - inward, thick, color);
    AddHalfCircleTo(mesh, -LeftOf(start, end), start + inward, radius, numCornerVertices, color);
    AddHalfCircleTo(mesh, LeftOf(start, end), end - inward, radius, numCornerVertices, color);
}

void AddDashedLineTo(MetaMesh& mesh, Vec3 start, Vec3 end, const Dashes& dashes) {
    AddDashedContourTo(mesh, {start, end}, false, dashes);
}

void AddDashedContourTo(MetaMesh& mesh, Points contour, bool contourCompleted, const Dashes& dashes) {
    if (contour.empty()) return;
    if (contourCompleted) contour.push_back(contour.front());

    // An open contour has no gap after its last dash, and is measured as if it had.
    float total = contourCompleted ? 0 : dashes.PartsSpace;
    for (size_t next = 1; next < contour.size(); ++next) total += glm::distance(contour[next - 1], contour[next]);

    // An open contour of length 10 with parts of 2 and spaces of 1 counts as 11, which holds 3
    // periods of 3.67: the dashes grow to 2.67 and the spaces stay 1. At least one dash is drawn,
    // however short the contour.
    const int count = std::max(FloorToInt(total / (dashes.PartLength + dashes.PartsSpace)), 1);
    const float period = total / count;
    for (int dash = 0; dash < count; ++dash) {
        const Vec3 start = GetPositionOnContour(contour, dash * period);
        const Vec3 end = GetPositionOnContour(contour, (dash + 1) * period - dashes.PartsSpace);
        if (dashes.PartsRounded) {
            AddRoundedLineTo(mesh, start, end, dashes.Thick, dashes.Tint, dashes.NumPartCornerVertices);
        } else {
            AddLineTo(mesh, start, end, dashes.Thick, dashes.Tint);
        }
    }
}

MeshRef GenerateDashedRectMesh(Vec3 centre, Vec2 size, const Dashes& dashes) {
    MetaMesh mesh;
    for (const Vec2 outward : {Vec2{0, 1}, Vec2{1, 0}, Vec2{0, -1}, Vec2{-1, 0}}) {
        // For size (4, 2) and thickness 1, the top line runs from (-2, 1.5) to (2, 1.5). Each side
        // is dashed by itself, so it begins and ends with a dash.
        const Vec3 middle = centre + Vec3{outward * (size + dashes.Thick) / 2.0f, 0};
        const Vec3 half{Vec2{outward.y, -outward.x} * size / 2.0f, 0};
        AddDashedLineTo(mesh, middle - half, middle + half, dashes);
    }
    return CreateMeshFrom(std::move(mesh));
}

MeshRef GenerateAreaMesh(const Points& vertices, Color areaColor) {
    MetaMesh mesh;
    AddArea(mesh, vertices, areaColor);
    return CreateMeshFrom(std::move(mesh));
}

MeshRef GenerateBorderMesh(const Points& outer, const Points& inner, Color borderColor, Color areaColor) {
    MetaMesh mesh;
    const VerticeIndexes outerRing = mesh.Add(outer, borderColor);
    const VerticeIndexes innerRing = mesh.Add(inner, borderColor);

    // The area has the inner ring once more, so that the two colours do not run into each other.
    AddArea(mesh, inner, areaColor);
    mesh.AddTrinaglesFor(innerRing, outerRing);
    return CreateMeshFrom(std::move(mesh));
}

}  // namespace tarvello::MeshUtils
