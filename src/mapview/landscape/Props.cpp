// The features that stand on the ground: placed one by one, or scattered.

#include "mapview/landscape/Landscape.h"
#include "mapview/landscape/Outline.h"
#include "platform/json/Fields.h"
#include "platform/reactive/Random.h"
#include "platform/values/Numbers.h"

namespace tarvello {
namespace {

/// Sprites, in turn, at the lowest corners of their footprints: at each of the places, and in a row from there.
class Props final : public LandscapeFeature {
public:
    void Describe(Fields& fields) override {
        fields("Sprites", _sprites)("At", _places)("Count", _count)("Stride", _stride);
        fields("Footprint", _footprint)("Size", _size);
    }

    void LayOut(Landscape& landscape) const override {
        size_t placed = 0;
        for (const Vec2 place : _places) {
            for (int index = 0; index < _count && !_sprites.empty(); ++index) {
                const Vec2 corner = place + _stride * static_cast<float>(index);
                landscape.Stand(_sprites[placed++ % _sprites.size()], corner, _footprint * _size, _size);
                landscape.Take(Rect::Between(corner, corner + _footprint * _size));
            }
        }
    }

private:
    std::vector<SpriteRef> _sprites;
    std::vector<Vec2> _places;
    int _count = 1;
    Vec2 _stride{};
    float _footprint = 1;
    float _size = 1;
};

/// Sprites of one cell, strewn over the free cells of one kind of ground; the same ones at every start.
class Scatter final : public LandscapeFeature {
public:
    void Describe(Fields& fields) override {
        fields("Sprites", _sprites)("On", _area)("Within", _within)("Seed", _seed)("Sizes", _sizes);
        fields("Density", _density)("Cover", _cover)("PatchSize", _patchSize);
    }

    void LayOut(Landscape& landscape) const override {
        RandomSource random(_seed);
        const Rect extent = landscape.Extent();
        for (float y = extent.Y; y < extent.Max().y; ++y) {
            for (float x = extent.X; x < extent.Max().x; ++x) {
                const Vec2 middle{x + 0.5f, y + 0.5f};
                if (!Suits(landscape, middle) || random.Value() >= DensityAt(middle)) continue;

                const SpriteRef& sprite = _sprites.at(random.Range(0, static_cast<int>(_sprites.size())));
                const float size = random.Range(_sizes.x, _sizes.y);
                const Vec2 jitter{random.Range(-Jitter, Jitter), random.Range(-Jitter, Jitter)};
                landscape.Stand(sprite, middle + jitter - size / 2, size, size);
                landscape.Take({x, y, 1, 1});
            }
        }
    }

private:
    static constexpr float Jitter = 0.3f;
    static constexpr float PatchEdge = 0.12f;

    bool Suits(const Landscape& landscape, Vec2 point) const {
        const Landscape::Cell cell = landscape.CellAt(point);
        return !cell.IsTaken && cell.Area == _area && landscape.IsInSight(point) &&
               (_within.empty() || Outline::Contains(_within, point));
    }

    float DensityAt(Vec2 point) const {
        if (_cover >= 1) return _density;
        return _density * InverseLerp(_cover, _cover - PatchEdge, Outline::Noise(point / _patchSize + 17.3f * _seed));
    }

    std::vector<SpriteRef> _sprites;
    AreaType _area = AreaType::Ground;
    Outline::Points _within;  // Empty for everywhere.
    int _seed = 1;
    Vec2 _sizes{0.85f, 1.2f};
    float _density = 0.1f;  // The share of the cells, in a patch.
    float _cover = 1;       // About what share of the land the patches cover.
    float _patchSize = 9;
};

const RegisterComponents<Props, Scatter> registered;

}  // namespace
}  // namespace tarvello
