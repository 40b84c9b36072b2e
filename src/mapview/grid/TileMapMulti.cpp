/*
 * Draws a large grid as several chunk meshes in which each cell is a quad of its own, so changing
 * a tile rewrites just four texture coordinates. TileMapMulti clips a range to the grid, finds the
 * chunk of each cell and passes on the cell's place inside it. The public settings are read while
 * building, so they must be set first.
 */
#include "mapview/grid/TileMapMulti.h"

#include "platform/render/MeshRenderer.h"
#include "platform/scene/Node.h"

namespace tarvello {
namespace {

// Positions and texture coordinates both follow this order, which keeps each tile upright on its
// quad.
constexpr Vec2 Corners[] = {{0, 0}, {1, 0}, {1, 1}, {0, 1}};
// All four corners of an undrawn cell point here, so it shows one spot of the sheet until it gets
// a tile.
constexpr Vec2 ClearPoint{0.9f};

bool IsWithin(Vec2i cell, Vec2i size) {
    return cell.x >= 0 && cell.y >= 0 && cell.x < size.x && cell.y < size.y;
}

}  // namespace

void Chunk::CreatePlane(Vec2 tileSize, Vec2i cells, MaterialRef material) {
    std::vector<Vec3> positions;
    std::vector<uint32_t> triangles;
    for (int x = 0; x < cells.x; ++x) {
        for (int y = 0; y < cells.y; ++y) {
            // The indices must be pushed before the corners, while the size still equals the
            // cell's first vertex. The second cell gets 6, 5, 4 and 4, 7, 6.
            for (const uint32_t corner : {2, 1, 0, 0, 3, 2}) triangles.push_back(positions.size() + corner);
            for (const Vec2 corner : Corners) {
                const Vec2 point = (Vec2{x, y} + corner) * tileSize;
                positions.emplace_back(point.x, 0, point.y);
            }
        }
    }
    _cells = cells;
    _chunkMesh = std::make_shared<Mesh>(positions, std::move(triangles), std::vector(positions.size(), ClearPoint));

    auto& renderer = GetNode().GetOrAdd<MeshRenderer>();
    renderer.SetMesh(_chunkMesh);
    renderer.SetMaterial(std::move(material));
    renderer.SmoothEdges = false;
}

std::span<Vec2, 4> Chunk::QuadOf(Vec2i cell) const {
    // Matches the loops in CreatePlane(), where y runs fastest. With 20 rows, cell {2, 3} starts
    // at 4 * (3 + 20 * 2) = 172.
    return _chunkMesh->Uvs().subspan(4 * (cell.y + _cells.y * cell.x)).first<4>();
}

void Chunk::UpdateGrid(Vec2i cell, Vec2i tile, float inset) {
    if (!IsWithin(cell, _cells)) return;

    std::ranges::transform(Corners, QuadOf(cell).begin(), [&](Vec2 corner) {
        // The inset pulls each corner towards the tile's middle. In a 2 by 2 sheet, tile {1, 1}
        // spans 0.5 to 1, and an inset of 0.1 makes that 0.6 to 0.9.
        return (Vec2{tile} + corner) / Vec2{TilesInSpriteSheet} + inset * (1.0f - 2.0f * corner);
    });
}

void Chunk::ClearChank() {
    for (int x = 0; x < _cells.x; ++x) {
        for (int y = 0; y < _cells.y; ++y) UpdateGrid({x, y}, {0, 0});
    }
}

void TileMapMulti::BuildTileMap() {
    if (!_chunks.empty()) return;

    // Rounds up, so 50 cells in chunks of 20 give (50 + 19) / 20 = 3. The last chunk reaches past
    // the grid, and SetTile() leaves its surplus cells undrawn.
    _chunksPerGrid = (TilesPerGrid + TilesInChunk - 1) / TilesInChunk;
    // Rows outside and columns inside give the order that GetChunk() counts on.
    for (int y = 0; y < _chunksPerGrid.y; ++y) {
        for (int x = 0; x < _chunksPerGrid.x; ++x) {
            const Vec2 corner = Vec2{Vec2i{x, y} * TilesInChunk} * TileSize;
            Node& node = GetNode().CreateChild(fmt::format("part_{}_{}", x, y));
            node.SetLocalPosition({corner.x, 0, corner.y});

            auto& chunk = node.Add<Chunk>();
            chunk.TilesInSpriteSheet = TilesInSpriteSheet;
            chunk.CreatePlane(TileSize, TilesInChunk, GridMaterial);
            _chunks.emplace_back(chunk);
        }
    }
}

void TileMapMulti::ClearChunks() {
    for (const Ref<Chunk>& chunk : std::exchange(_chunks, {})) chunk->GetNode().Destroy();
    _chunksPerGrid = {};
}

void TileMapMulti::UpdateGrid(Vec2i start, Vec2i end, Vec2i tile) {
    const float inset = tile == Vec2i{1, 1} ? 0.1f : 0;
    // Clipping lets a range hang over the edge: from -2 to 3 draws cells 0 to 2.
    for (int x = std::max(start.x, 0); x < std::min(end.x, TilesPerGrid.x); ++x) {
        for (int y = std::max(start.y, 0); y < std::min(end.y, TilesPerGrid.y); ++y) SetTile({x, y}, tile, inset);
    }
}

void TileMapMulti::UpdateGrid(std::span<const Vec2i> cells, std::span<const Vec2i> tiles) {
    // Surplus entries in the longer list are ignored.
    for (size_t index = 0; index < std::min(cells.size(), tiles.size()); ++index)
        UpdateGrid(cells[index], tiles[index]);
}

void TileMapMulti::ClearGrid() {
    for (const Ref<Chunk>& chunk : _chunks) chunk->ClearChank();
}

Chunk* TileMapMulti::GetChunk(Vec2i chunk) const {
    return IsWithin(chunk, _chunksPerGrid) ? _chunks[chunk.x + chunk.y * _chunksPerGrid.x].Get() : nullptr;
}

void TileMapMulti::SetTile(Vec2i cell, Vec2i tile, float inset) {
    if (!IsWithin(cell, TilesPerGrid)) return;
    // With chunks of 20, cell {45, 7} is cell {5, 7} of chunk {2, 0}.
    if (Chunk* chunk = GetChunk(cell / TilesInChunk)) chunk->UpdateGrid(cell % TilesInChunk, tile, inset);
}

}  // namespace tarvello
