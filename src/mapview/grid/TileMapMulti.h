#pragma once

#include "platform/render/Material.h"
#include "platform/render/Mesh.h"
#include "platform/scene/Component.h"

namespace tarvello {

/// A flat mesh with a quad for each cell, which shows one tile of a sheet. Once it is made, only those tiles change.
class Chunk final : public Component {
public:
    /// Every quad starts as one point of the sheet, at which the sheet is to be clear.
    void CreatePlane(Vec2 tileSize, Vec2i cells, MaterialRef material);

    /// `inset` is in texture space.
    void UpdateGrid(Vec2i cell, Vec2i tile, float inset = 0);
    void ClearChank();

    std::span<const Vec2, 4> UvsOf(Vec2i cell) const { return QuadOf(cell); }

    Vec2i TilesInSpriteSheet{1};

private:
    std::span<Vec2, 4> QuadOf(Vec2i cell) const;

    std::shared_ptr<Mesh> _chunkMesh;
    Vec2i _cells{};
};

/// A grid of tiles on the ground, from its node towards +x and +z, in chunks. Cells outside it are skipped.
class TileMapMulti final : public Component {
public:
    /// Does nothing while the chunks exist.
    void BuildTileMap();
    void ClearChunks();

    /// From `start` up to, but without, `end`. Here the tile (1, 1) is shown without its margin.
    void UpdateGrid(Vec2i start, Vec2i end, Vec2i tile);
    void UpdateGrid(std::span<const Vec2i> cells, std::span<const Vec2i> tiles);
    void UpdateGrid(Vec2i cell, Vec2i tile) { SetTile(cell, tile, 0); }
    void ClearGrid();

    /// Null where there is none.
    Chunk* GetChunk(Vec2i chunk) const;

    Vec2i TilesInChunk{20};
    Vec2 TileSize{1};
    Vec2i TilesInSpriteSheet{2};
    MaterialRef GridMaterial;
    Vec2i TilesPerGrid{100};

private:
    void SetTile(Vec2i cell, Vec2i tile, float inset);

    Vec2i _chunksPerGrid{};
    std::vector<Ref<Chunk>> _chunks;  // Row by row.
};

}  // namespace tarvello
