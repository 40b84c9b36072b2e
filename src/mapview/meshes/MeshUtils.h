#pragma once

#include "platform/render/Mesh.h"

/// Builds meshes of lines, arcs and areas, each in a plane of constant z. Angles are degrees; an arc needs two
/// vertices.
namespace tarvello::MeshUtils {

using Points = std::vector<Vec3>;

/// The vertices of one contour, both ends included.
struct VerticeIndexes {
    int StartIndex = 0;
    int EndIndex = -1;
};

/// A mesh in the making.
struct MetaMesh {
    void Add(const MetaMesh& other);
    int Add(Vec3 vertex, Color color);
    VerticeIndexes Add(std::span<const Vec3> vertices, Color color);

    void AddTraingleFor(int first, int second, int third);

    /// A fan.
    void AddTrinaglesFor(int centre, VerticeIndexes contour, bool completed);

    /// A closed strip between contours of one length.
    void AddTrinaglesFor(VerticeIndexes inner, VerticeIndexes outer);

    Points Vertices;
    std::vector<uint32_t> Triangles;
    std::vector<Color> Colors;
};

/// The dashes are stretched so that a whole number of them fits.
struct Dashes {
    float Thick = 1;
    float PartLength = 1;
    float PartsSpace = 1;
    Color Tint;
    bool PartsRounded = false;
    int NumPartCornerVertices = 2;
};

MeshRef CreateMeshFrom(MetaMesh mesh);

/// Anticlockwise, above 0 and up to 360.
float AngleFromAxisX(Vec2 vector);

/// The shorter way round, with the radius going from the start's to the end's.
Points GenerateArcVertices(Vec3 start, Vec3 end, Vec3 centre, int numVertices);

/// A positive `deltaAngle` runs clockwise.
Points GenerateArcVertices(float startAngle, float deltaAngle, float radius, Vec3 centre, int numVertices);

/// Clockwise, from the top right corner.
Points GenerateRoundedRectVertices(Vec2 size, Vec3 centre, float radius, int numCornerVertices);

void AddLineTo(MetaMesh& mesh, Vec3 start, Vec3 end, float thick, Color color);

/// The caps end at the two points.
void AddRoundedLineTo(MetaMesh& mesh, Vec3 start, Vec3 end, float thick, Color color, int numCornerVertices);

void AddDashedLineTo(MetaMesh& mesh, Vec3 start, Vec3 end, const Dashes& dashes);

/// Each dash is straight, also where the contour turns within it.
void AddDashedContourTo(MetaMesh& mesh, Points contour, bool contourCompleted, const Dashes& dashes);

/// The lines lie just outside the rectangle.
MeshRef GenerateDashedRectMesh(Vec3 centre, Vec2 size, const Dashes& dashes);

// The contours of these two go round the origin.
MeshRef GenerateAreaMesh(const Points& vertices, Color areaColor);
MeshRef GenerateBorderMesh(const Points& outer, const Points& inner, Color borderColor, Color areaColor);

inline MeshRef GenerateMeshFromSprite(const Sprite& sprite) {
    return Mesh::FromSprite(sprite);
}

}  // namespace tarvello::MeshUtils
