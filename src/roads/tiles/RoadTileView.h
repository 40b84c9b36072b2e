#pragma once

#include "platform/assets/Sprite.h"
#include "platform/context/View.h"
#include "platform/render/Material.h"
#include "roads/tiles/RoadTileTypes.h"

namespace tarvello {

class MeshRenderer;
class RoadMapObjectView;

/// How each type of tile looks. All are the same flat square, so a "mesh" is the picture that is laid on it.
class RoadTileConfig {
public:
    struct MeshEntry {
        void Describe(Fields& fields);

        SpriteRef Mesh;
        std::vector<RoadTileType> TileTypes;
        RoadMarkingsType MarkingsType{};
    };

    struct RotationEntry {
        void Describe(Fields& fields);

        Vec3 Rotation{};
        std::vector<RoadTileType> TileTypes;
    };

    void Describe(Fields& fields);

    /// A missing one is logged, and gives the default.
    const SpriteRef& GetTileMesh(RoadTileType type, RoadMarkingsType markings) const;
    Vec3 GetTileRotation(RoadTileType type) const;

private:
    std::vector<MeshEntry> _meshEntries;
    std::vector<RotationEntry> _rotationEntries;
    SpriteRef _defaultMesh;
    Vec3 _defaultRotation{};
};

/// The picture of a road tile, turned to meet its neighbours.
class RoadTileView final : public View {
public:
    void Describe(Fields& fields) override;

    void UpdateRoadTile(const RoadMapObjectView& road);
    MeshRenderer& Renderer() const { return *_renderer; }

private:
    Inject<RoadTileConfig> jRoadTileConfig{this};
    Ref<MeshRenderer> _renderer;
};

}  // namespace tarvello
