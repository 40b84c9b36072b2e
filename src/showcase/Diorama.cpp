/*
 * Builds a still scene from the plan when the component is created. `OnCreate` loads the buildings
 * bundle, which `Stand` searches, then walks the plan from its bottom row, laying a tile for
 * `Road` and standing a sprite for a letter that has a piece. The random source has a fixed seed,
 * so the same plan gives the same picks, while a piece added early in the walk changes the picks
 * after it.
 */
#include "showcase/Diorama.h"

#include "platform/assets/AssetLibrary.h"
#include "platform/json/Fields.h"
#include "platform/render/MeshRenderer.h"
#include "platform/render/SpriteRenderer.h"
#include "platform/scene/Scene.h"

namespace tarvello {
namespace {

const RegisterComponents<Diorama> registered;

constexpr Vec3 ViewAngles{30, 45, 0};

/// A bit each, in the order in which a quarter turn leads from one to the next.
constexpr Vec2i Sides[] = {{1, 0}, {0, -1}, {-1, 0}, {0, 1}};

constexpr std::pair<int, const char*> RoadPieces[] = {
    {0b0000, "world/road_single"},   {0b0001, "world/road_end"}, {0b0011, "world/road_turn"},
    {0b0101, "world/road_straight"}, {0b0111, "world/road_tee"}, {0b1111, "world/road_cross"},
};

}  // namespace

void Diorama::Piece::Describe(Fields& fields) {
    fields("Sprites", Sprites)("Size", Size)("Jitter", Jitter);
}

void Diorama::Describe(Fields& fields) {
    fields("Rows", Rows)("Pieces", Pieces);
}

void Diorama::OnCreate() {
    const std::string file =
        GetScene().Service<AssetLibrary>().ReadFile("streaming/AssetBundles/StandaloneLinux64/buildings_configs");
    _buildings = std::make_shared<Bundle>("buildings_configs", file);

    for (Vec2i cell{}; cell.y < std::ssize(Rows); ++cell.y) {
        for (cell.x = 0; LetterAt(cell) != 0; ++cell.x) {
            if (LetterAt(cell) == Road) LayRoad(cell);
            // A separate test, so `Road` may have a piece as well. Keys longer than one letter are
            // not found.
            if (const auto piece = Pieces.find({LetterAt(cell)}); piece != Pieces.end()) Stand(piece->second, cell);
        }
    }
}

char Diorama::LetterAt(Vec2i cell) const {
    if (cell.y < 0 || cell.y >= std::ssize(Rows)) return 0;
    // Of three rows, cell y 0 reads `Rows[2]`.
    const std::string& row = Rows[Rows.size() - 1 - cell.y];
    return cell.x >= 0 && cell.x < std::ssize(row) ? row[cell.x] : 0;
}

void Diorama::LayRoad(Vec2i cell) {
    int open = 0;
    // Outside the plan `LetterAt` gives 0, so a road is closed towards the plan's edge.
    for (int side = 0; side < 4; ++side) open |= (LetterAt(cell + Sides[side]) == Road) << side;

    // Roads at -z and -x give 0b0110; one rotation makes it 0b0011, so the turn piece is laid at
    // 90 degrees. The six masks and their rotations cover the 16 cases.
    for (int turns = 0; turns < 4; ++turns, open = (open >> 1 | open << 3) & 0b1111) {
        const auto* piece = std::ranges::find(RoadPieces, open, &std::pair<int, const char*>::first);
        if (piece == std::end(RoadPieces)) continue;

        auto& tile = GetNode().CreateChild("Road").Add<MeshRenderer>();
        tile.SetMesh(Mesh::Tile());
        tile.SetMaterial(Material::Get("ground_detail"));
        tile.Picture = GetScene().Service<AssetLibrary>().GetSprite(piece->second);
        tile.GetNode().SetLocalPosition(Vec3{cell.x, 0, cell.y} + Vec3{0.5f, 0, 0.5f});
        tile.GetNode().SetLocalEuler({0, 90 * turns, 0});
        return;
    }
}

void Diorama::Stand(const Piece& piece, Vec2i cell) {
    const std::string& name = piece.Sprites.at(_random.Range(0, static_cast<int>(piece.Sprites.size())));
    const SpriteRef building = _buildings->FindSprite(name);

    Node& node = GetNode().CreateChild(name);
    node.Add<SpriteRenderer>().SetSprite(building ? building : GetScene().Service<AssetLibrary>().GetSprite(name));
    // Has to come before `Forward` is read below, which follows from these angles.
    node.SetLocalEuler(ViewAngles);

    // Sliding along the view changes nothing on the screen, and sorts it by the middle of its footprint.
    const Vec3 jitter = Vec3{_random.Range(-1.0f, 1.0f), 0, _random.Range(-1.0f, 1.0f)} * piece.Jitter;
    // A size of 2 has its middle at (1, 0, 1), about 1.22 along the view, so the sprite slides
    // that far.
    const Vec3 toMiddle = Vec3{piece.Size, 0, piece.Size} / 2.0f;
    node.SetLocalPosition(Vec3{cell.x, 0, cell.y} + jitter + node.Forward() * glm::dot(toMiddle, node.Forward()));
}

}  // namespace tarvello
