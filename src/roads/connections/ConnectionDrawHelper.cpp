/*
 * Builds flat meshes in the XY plane with the start point as their origin, then turns the node 90
 * degrees about X so that they lie on the ground. World x and z become mesh x and y, so only the
 * start's height counts, through the node's position.
 */
#include "roads/connections/ConnectionDrawHelper.h"

#include "mapview/meshes/MeshUtils.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/Node.h"

namespace tarvello {

namespace {

constexpr float LineThickness = 0.25f;
constexpr float CapSize = 1;
constexpr int CapCornerVertices = 12;

/// The way along the ground, in the mesh's own plane.
Vec3 Span(Vec3 start, Vec3 end) {
    return {end.x - start.x, end.z - start.z, 0};
}

Vec3 Along(Vec3 start, Vec3 end) {
    const Vec3 span = Span(start, end);
    // Two equal points have no direction to normalize, so they get the x axis.
    return span == Vec3{0} ? Vec3{1, 0, 0} : glm::normalize(span);
}

Vec3 HalfCap(Vec3 start, Vec3 end) {
    const Vec3 along = Along(start, end);
    // Along (1, 0, 0) this is (0, 0.5, 0), so a cap runs from -0.5 to 0.5 across the line.
    return Vec3{-along.y, along.x, 0} * (CapSize / 2);
}

void Lay(MeshRenderer& renderer, MeshUtils::MetaMesh mesh, Vec3 point) {
    renderer.SetMesh(MeshUtils::CreateMeshFrom(std::move(mesh)));
    renderer.GetNode().SetEuler({90, 0, 0});
    renderer.GetNode().SetPosition(point);
}

}  // namespace

void ConnectionDrawHelper::GenerateConnectionMesh(MeshRenderer& renderer, Vec3 start, Vec3 end, Color color) {
    // Half the thickness is added at both ends: a span of 3 is drawn from -0.125 to 3.125.
    const Vec3 overhang = Along(start, end) * (LineThickness / 2);
    MeshUtils::MetaMesh mesh;
    MeshUtils::AddLineTo(mesh, -overhang, Span(start, end) + overhang, LineThickness, color);
    Lay(renderer, std::move(mesh), start);
}

void ConnectionDrawHelper::GenerateSquaredConnectorEnds(MeshRenderer& renderer, Vec3 start, Vec3 end, Color color) {
    MeshUtils::MetaMesh mesh;
    MeshUtils::AddLineTo(mesh, -HalfCap(start, end), HalfCap(start, end), CapSize, color);
    Lay(renderer, std::move(mesh), start);
}

void ConnectionDrawHelper::GenerateRoundConnectorEnds(MeshRenderer& renderer, Vec3 start, Vec3 end, Color color) {
    MeshUtils::MetaMesh mesh;
    MeshUtils::AddRoundedLineTo(mesh, -HalfCap(start, end), HalfCap(start, end), CapSize, color, CapCornerVertices);
    Lay(renderer, std::move(mesh), start);
}

}  // namespace tarvello
