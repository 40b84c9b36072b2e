/*
 * Gives a road tile its picture and its turn, both looked up in the injected config by the tile's
 * type, and the picture by its markings too. A straight tile with a divider's end may need a
 * further half turn to face its crossroads. `UpdateRoadTile` reads the type, markings and
 * neighbours from the road, so these have to be up to date before it is called.
 */
#include "roads/tiles/RoadTileView.h"

#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "platform/render/MeshRenderer.h"
#include "roads/RoadMapObjectView.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(RoadTileView);

/// The picture of a divider's end expects its crossroads towards x - 1 or y + 1.
bool IsDividerReversed(const RoadMapObjectView& road) {
    if (road.MarkingsType() != RoadMarkingsType::DividerEnd || road.Shape() != RoadTileShape::Straight) return false;
    const bool runsAlongX = road.TileType() == RoadTileType::Straight_LB_RT;
    // This is the side opposite to the one that the picture expects, so a crossroads here calls
    // for the half turn.
    const RoadMapObjectView* neighbour = road.Adjacent(runsAlongX ? Directions::RightTop : Directions::RightBottom);
    return neighbour && neighbour->IsCrossroads();
}

}  // namespace

void RoadTileConfig::MeshEntry::Describe(Fields& fields) {
    fields("Mesh", Mesh)("TileTypes", TileTypes)("MarkingsType", MarkingsType);
}

void RoadTileConfig::RotationEntry::Describe(Fields& fields) {
    fields("Rotation", Rotation)("TileTypes", TileTypes);
}

void RoadTileConfig::Describe(Fields& fields) {
    fields("MeshEntries", _meshEntries)("RotationEntries", _rotationEntries);
    fields("DefaultMesh", _defaultMesh)("DefaultRotation", _defaultRotation);
}

const SpriteRef& RoadTileConfig::GetTileMesh(RoadTileType type, RoadMarkingsType markings) const {
    for (const MeshEntry& entry : _meshEntries) {
        // Both have to match, and the first such entry wins.
        if (entry.MarkingsType == markings && std::ranges::count(entry.TileTypes, type)) return entry.Mesh;
    }
    Log::Error("Could not find a road tile mesh! Type: {} Markings: {}", type, markings);
    return _defaultMesh;
}

Vec3 RoadTileConfig::GetTileRotation(RoadTileType type) const {
    for (const RotationEntry& entry : _rotationEntries) {
        if (std::ranges::count(entry.TileTypes, type)) return entry.Rotation;
    }
    // Unlike a missing mesh, a missing rotation is not logged.
    return _defaultRotation;
}

void RoadTileView::Describe(Fields& fields) {
    fields("Renderer", _renderer);
}

void RoadTileView::UpdateRoadTile(const RoadMapObjectView& road) {
    _renderer->Picture = jRoadTileConfig->GetTileMesh(road.TileType(), road.MarkingsType());
    // Added to the config's turn about y: a configured 90 degrees becomes 270 for a reversed
    // divider and stays 90 otherwise.
    const Vec3 reversal{0, IsDividerReversed(road) ? 180 : 0, 0};
    GetNode().SetLocalEuler(jRoadTileConfig->GetTileRotation(road.TileType()) + reversal);
}

}  // namespace tarvello
