// The features that lie flat: the meadow, the shapes painted on it, and the roads.

#include "mapview/landscape/Landscape.h"
#include "mapview/landscape/Outline.h"
#include "platform/assets/AssetLibrary.h"
#include "platform/json/Fields.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/Scene.h"
#include "platform/values/Find.h"
#include "platform/values/Numbers.h"

namespace tarvello {
namespace {

/// The grass under everything, in patches of several tones. It is even on the sectors' lawns, where nothing else grows.
class Meadow final : public LandscapeFeature {
public:
    void Describe(Fields& fields) override {
        fields("Material", _material)("TextureSpan", _textureSpan)("Lush", _lush)("Dry", _dry)("Mown", _mown);
        fields("Lawns", _lawns)("Verge", _verge);
    }

    void LayOut(Landscape& landscape) const override {
        const Rect extent = landscape.Extent();
        for (float y = extent.Y; y < extent.Max().y; y += Step * Steps) {
            for (float x = extent.X; x < extent.Max().x; x += Step * Steps) {
                landscape.Paint(PieceAt({x, y}), _material, _textureSpan);
            }
        }
        for (const Rect& lawn : _lawns) {
            landscape.Take(lawn);
            landscape.KeepLowBefore(lawn, _verge);
        }
    }

private:
    static constexpr float Step = 3;
    static constexpr int Steps = 4;

    GroundMesh PieceAt(Vec2 corner) const {
        GroundMesh piece;
        for (int y = 0; y <= Steps; ++y) {
            for (int x = 0; x <= Steps; ++x) {
                const Vec2 point = corner + Vec2{x, y} * Step;
                piece.Add(point, ToneAt(point));
            }
        }
        piece.JoinRows(Steps + 1);
        return piece;
    }

    Color ToneAt(Vec2 point) const {
        Color tone =
            Lerp(_lush, _dry, 0.9f * Outline::Noise(point / 13.0f) + 0.5f * Outline::Noise(point / 5.0f) - 0.2f);
        for (const Rect& lawn : _lawns) {
            const float away = glm::distance(point, glm::clamp(point, lawn.Min(), lawn.Max()));
            tone = Lerp(tone, _mown, 0.8f * InverseLerp(Step, 0, away));
        }
        return tone;
    }

    MaterialRef _material;
    float _textureSpan = 8;
    Color _lush;
    Color _dry;
    Color _mown;
    std::vector<Rect> _lawns;
    float _verge = 0;  // Without trees, on a lawn's near sides.
};

/// A strip that follows a shape's outline, with a colour at each of its distances from it. Outside is positive.
struct GroundBand {
    void Describe(Fields& fields) {
        fields("Material", Material)("TextureSpan", TextureSpan)("Distances", Distances)("Colors", Colors);
        fields("Wobble", Wobble)("WobbleLength", WobbleLength)("Area", Area)("IsTaken", IsTaken);
    }

    MaterialRef Material = tarvello::Material::Get("ground");
    float TextureSpan = 8;
    std::vector<float> Distances;
    std::vector<Color> Colors;
    float Wobble = 0;  ///< By what share the distances swell and shrink along the way.
    float WobbleLength = 7;
    AreaType Area = AreaType::None;  ///< None leaves the cells as they are.
    bool IsTaken = true;
};

/// A sea, a lake or a square, with its shores or kerbs; or, left open, a path.
class GroundShape final : public LandscapeFeature {
public:
    void Describe(Fields& fields) override {
        fields("Points", _points)("Closed", _closed)("Step", _step);
        fields("Fill", _fill)("TextureSpan", _textureSpan)("Area", _area)("IsTaken", _isTaken);
        fields("Bands", _bands)("BandScale", _bandScale);
    }

    void LayOut(Landscape& landscape) const override {
        Outline::Points outline = _step > 0 ? Outline::Smoothed(_points, _closed, _step) : _points;
        if (_closed && Outline::IsClockwise(outline)) std::ranges::reverse(outline);

        if (_fill) {
            landscape.Paint({outline, {}, Outline::Triangulate(outline)}, _fill, _textureSpan);
            landscape.Mark(outline, {_area, _isTaken});
        }
        for (const GroundBand& band : _bands) LayBand(landscape, outline, band);
    }

private:
    /// A band is cut into pieces of this many steps, so that only those in view are drawn.
    static constexpr size_t PieceLength = 24;

    void LayBand(Landscape& landscape, const Outline::Points& outline, const GroundBand& band) const {
        const Outline::Points sideways = Outline::Sideways(outline, _closed);
        const size_t steps = outline.size() - !_closed;
        const size_t width = band.Distances.size();

        for (size_t first = 0; first < steps; first += PieceLength) {
            GroundMesh piece;
            for (size_t step = first; step <= std::min(first + PieceLength, steps); ++step) {
                const size_t at = step % outline.size();
                const float swell = 1 + band.Wobble * (2 * Outline::Noise(outline[at] / band.WobbleLength) - 1);
                for (size_t stop = 0; stop < width; ++stop) {
                    piece.Add(outline[at] + sideways[at] * band.Distances[stop] * _bandScale * swell,
                              band.Colors.at(stop));
                }
            }
            piece.JoinRows(width);

            const std::vector<Vec2>& points = piece.Points;
            for (size_t row = width; band.Area != AreaType::None && row < points.size(); row += width) {
                const std::array quad{points[row - width], points[row - 1], points[row + width - 1], points[row]};
                landscape.Mark(quad, {band.Area, band.IsTaken});
            }
            landscape.Paint(std::move(piece), band.Material, band.TextureSpan);
        }
    }

    Outline::Points _points;
    bool _closed = true;
    float _step = 0;  // Of the curve through the points; 0 joins them with straight lines.
    MaterialRef _fill;
    float _textureSpan = 8;
    AreaType _area = AreaType::Ground;
    bool _isTaken = true;
    std::vector<GroundBand> _bands;
    float _bandScale = 1;  // Below 0 it turns them inside out, as for an island.
};

/// The roads between the sectors, which are not the player's.
class SceneryRoads final : public LandscapeFeature {
public:
    void Describe(Fields& fields) override { fields("Runs", _runs)("Entrances", _entrances); }

    void LayOut(Landscape& landscape) const override {
        for (const Rect& run : _runs) {
            landscape.Take(run, AreaType::Road);
            landscape.KeepLowBefore(run, 1);
            for (float y = run.Y; y < run.Max().y; ++y) {
                for (float x = run.X; x < run.Max().x; ++x) LayPiece({x + 0.5f, y + 0.5f});
            }
        }
    }

private:
    /// A bit each, in the order in which a quarter turn leads from one to the next.
    static constexpr Vec2 Sides[] = {{1, 0}, {0, -1}, {-1, 0}, {0, 1}};

    static constexpr std::pair<int, const char*> Pieces[] = {{0b0001, "world/road_end"},
                                                             {0b0011, "world/road_turn"},
                                                             {0b0101, "world/road_straight"},
                                                             {0b0111, "world/road_tee"},
                                                             {0b1111, "world/road_cross"}};

    bool IsRoad(Vec2 point) const {
        return std::ranges::any_of(_runs, [point](const Rect& run) { return run.Contains(point); }) ||
               std::ranges::count(_entrances, glm::floor(point)) > 0;
    }

    void LayPiece(Vec2 middle) const {
        int open = 0;
        for (int side = 0; side < 4; ++side) open |= IsRoad(middle + Sides[side]) << side;

        for (int turns = 0; turns < 4; ++turns, open = (open >> 1 | open << 3) & 0b1111) {
            const auto* piece = FindBy(Pieces, &std::pair<int, const char*>::first, open);
            if (!piece) continue;

            auto& tile = GetNode().CreateChild("Road").Add<MeshRenderer>();
            tile.SetMesh(Mesh::Tile());
            tile.SetMaterial(Material::Get("ground_detail"));
            tile.Picture = GetScene().Service<AssetLibrary>().GetSprite(piece->second);
            tile.GetNode().SetLocalPosition({middle.x, 0, middle.y});
            tile.GetNode().SetLocalEuler({0, 90 * turns, 0});
            return;
        }
    }

    std::vector<Rect> _runs;       // Of cells; they touch, and do not overlap.
    std::vector<Vec2> _entrances;  // The sectors' own cells, which the runs lead into.
};

REGISTER_COMPONENTS(Meadow, GroundShape, SceneryRoads);

}  // namespace
}  // namespace tarvello
