/*
 * Builds one mesh of flat strips, one along each side of every sector's rectangle, and lifts it
 * above the given depth.
 */
#include "mapview/land/LockedSubSectorBorderGenerator.h"

#include <set>

#include "mapview/depth/MapObjectGeometry.h"
#include "mapview/land/LockedSectorView.h"
#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(LockedSubSectorBorderGenerator);

void LockedSubSectorBorderGenerator::Describe(Fields& fields) {
    fields("BorderWidth", _borderWidth)("TilingPerUnit", _tilingPerUnit)("Renderer", _renderer);
}

void LockedSubSectorBorderGenerator::CreateMesh(std::span<LockedSectorView* const> sectors, float depth) {
    std::vector<Vec3> vertexes;
    std::vector<Vec2> uvs;
    std::vector<uint32_t> triangles;
    // Neighbours have an edge in common. A line that lies on itself would be twice as dark, and have no rim to smooth.
    std::set<std::array<float, 4>> drawn;
    const auto addQuad = [&](Vec2 from, Vec2 size, Vec2 tiling) {
        // The key is the strip's corner and size. With a width of 0.2, a sector from x = 0 to 10
        // and its equally deep neighbour from 10 to 20 both ask for a strip at 9.9, and the second
        // is dropped.
        if (!drawn.insert({from.x, from.y, size.x, size.y}).second) return;
        // Corners count on from the vertices already there: the second quad has the triangles 4,
        // 5, 6 and 6, 7, 4.
        const auto first = static_cast<uint32_t>(vertexes.size());
        for (const uint32_t corner : {0, 1, 2, 2, 3, 0}) triangles.push_back(first + corner);
        for (const Vec2 corner : {Vec2{0, 0}, Vec2{0, 1}, Vec2{1, 1}, Vec2{1, 0}}) {
            const Vec2 point = from + corner * size;
            vertexes.emplace_back(point.x, 0, point.y);
            uvs.push_back(corner * tiling);
        }
    };

    const float half = _borderWidth / 2;
    for (const LockedSectorView* sector : sectors) {
        const Vec2 min = sector->WorldSpacePosition();
        const Vec2 size = sector->WorldSpaceDimensions();
        // The texture spans a strip's width once and repeats along it: at 4 per unit, a side of 10
        // shows it 40 times.
        const Vec2 tiling = size * _tilingPerUnit;
        for (const float x : {min.x, min.x + size.x}) addQuad({x - half, min.y}, {_borderWidth, size.y}, {1, tiling.y});
        for (const float z : {min.y + size.y, min.y}) addQuad({min.x, z - half}, {size.x, _borderWidth}, {tiling.x, 1});
    }
    _renderer->SetMesh(std::make_shared<Mesh>(std::move(vertexes), std::move(triangles), std::move(uvs)));

    // The vertices are in the map's space already, so the node only adds the height, 1.46 for a
    // depth of 0.45, and the shift that goes with it.
    const float height = depth + 1.01f;
    const float back = MapObjectGeometry::GetHeightOffset(height);
    GetNode().SetLocalPosition({-back, height, -back});
}

}  // namespace tarvello
