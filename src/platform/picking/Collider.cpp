/*
 * Tests rays against the triangles of a collider's mesh. Enabled colliders enlist with Picking,
 * whose Raycast calls Intersect; that asks the subclass for its Shape, rejects on a cached world
 * box and only then tries the triangles. Box and sprite colliders rebuild their mesh only when its
 * source changes, and the new mesh pointer in turn makes Intersect measure the world box again.
 */
#include "platform/picking/Collider.h"

#include "platform/json/Fields.h"
#include "platform/picking/Picking.h"
#include "platform/render/SpriteRenderer.h"

namespace tarvello {
namespace {

REGISTER_COMPONENTS(MeshCollider, BoxCollider, SpriteCollider);

/// So that no ray slips between two triangles, or past a flat box.
constexpr float Tolerance = 1e-4f;

bool Reaches(const Ray& ray, float maxDistance, const Bounds& box) {
    float enter = 0;
    float leave = maxDistance;
    for (int axis = 0; axis < 3; ++axis) {
        const float low = box.Min[axis] - ray.Origin[axis] - Tolerance * 10;
        const float high = box.Max[axis] - ray.Origin[axis] + Tolerance * 10;
        const float pace = ray.Direction[axis];
        // Avoids dividing by 0: a ray parallel to this pair of sides either lies between them, and
        // the axis sets no limit, or misses the box.
        if (pace == 0) {
            if (low > 0 || high < 0) return false;
            continue;
        }
        // As enter starts from 0, a box behind the origin ends with leave below it and is
        // rejected.
        enter = std::max(enter, std::min(low / pace, high / pace));
        leave = std::min(leave, std::max(low / pace, high / pace));
    }
    return enter <= leave;
}

// Möller and Trumbore's test.
std::optional<float> IntersectTriangle(const Ray& ray, Vec3 a, Vec3 b, Vec3 c) {
    const Vec3 across = glm::cross(ray.Direction, c - a);
    const float facing = glm::dot(b - a, across);
    // Near 0 the ray runs along the triangle's plane, or the triangle has no area. The sign is not
    // tested, so both sides count.
    if (std::abs(facing) < 1e-9f) return std::nullopt;

    const Vec3 lift = glm::cross(ray.Origin - a, b - a);
    const float u = glm::dot(ray.Origin - a, across) / facing;
    const float v = glm::dot(ray.Direction, lift) / facing;
    if (u < -Tolerance || v < -Tolerance || u + v > 1 + Tolerance) return std::nullopt;
    return glm::dot(c - a, lift) / facing;
}

MeshRef BoxMesh(Vec3 center, Vec3 size) {
    std::vector<Vec3> corners;
    // Bits 0, 1 and 2 choose the x, y and z side: corner 5 is high x, low y, high z.
    for (int bits = 0; bits < 8; ++bits)
        corners.push_back(center + (Vec3{bits & 1, bits >> 1 & 1, bits >> 2} - 0.5f) * size);
    return std::make_shared<Mesh>(corners, std::vector<uint32_t>{0, 1, 3, 0, 3, 2, 4, 5, 7, 4, 7, 6, 0, 1, 5, 0, 5, 4,
                                                                 2, 3, 7, 2, 7, 6, 0, 2, 6, 0, 6, 4, 1, 3, 7, 1, 7, 5});
}

}  // namespace

// The triangles are brought to the world, since the ray could not be brought to a node that is scaled flat.
std::optional<float> Collider::Intersect(const Ray& ray, float maxDistance) {
    const MeshRef& shape = Shape();
    if (!shape) return std::nullopt;
    // Compares pointers. Holding the old mesh in _measured keeps its address from being reused by
    // a new one.
    if (_measured != shape) {
        _worldBounds = shape->GetBounds().Transformed(GetNode().WorldMatrix());
        _measured = shape;
    }
    if (!Reaches(ray, maxDistance, _worldBounds)) return std::nullopt;

    std::optional<float> nearest;
    const auto corner = [&](size_t at) { return GetNode().ToWorld(shape->Positions()[shape->Triangles()[at]]); };
    for (size_t at = 0; at < shape->Triangles().size(); at += 3) {
        const std::optional<float> distance = IntersectTriangle(ray, corner(at), corner(at + 1), corner(at + 2));
        // The distance is negative for a triangle behind the origin.
        if (distance && *distance >= 0 && *distance <= nearest.value_or(maxDistance)) nearest = distance;
    }
    return nearest;
}

void Collider::OnEnable() {
    // Appending keeps the order of enabling, which settles ties in Raycast.
    GetScene().System<Picking>()._colliders.push_back(this);
}

void Collider::OnDisable() {
    std::erase(GetScene().System<Picking>()._colliders, this);
}

void MeshCollider::Describe(Fields& fields) {
    fields("Mesh", _mesh);
}

void BoxCollider::Describe(Fields& fields) {
    fields("Center", Center)("Size", Size);
}

const MeshRef& BoxCollider::Shape() {
    if (std::exchange(_shapedFor, {Center, Size}) != std::pair{Center, Size}) _mesh = BoxMesh(Center, Size);
    return _mesh;
}

const MeshRef& SpriteCollider::Shape() {
    const SpriteRef& sprite = GetNode().Require<SpriteRenderer>().GetSprite();
    if (sprite == _shapedFor) return _mesh;
    _shapedFor = sprite;
    return _mesh = sprite ? Mesh::FromSprite(*sprite) : nullptr;
}

}  // namespace tarvello
