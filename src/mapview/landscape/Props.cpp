// The features that stand on the ground: placed one by one, scattered, or growing on land that is not yet bought.

#include "mapview/depth/MapObjectGeometry.h"
#include "mapview/land/LockedSectorView.h"
#include "mapview/landscape/Landscape.h"
#include "mapview/landscape/Outline.h"
#include "platform/json/Fields.h"
#include "platform/reactive/Random.h"
#include "platform/render/SpriteRenderer.h"
#include "platform/scene/Node.h"
#include "platform/values/Numbers.h"

namespace tarvello {
namespace {

/// Upright, with its pivot at the point, and sorted among the buildings by the middle of its square footprint.
void Stand(Node& parent, SpriteRef sprite, Vec2 point, float footprint, float scale) {
    using namespace MapObjectGeometry;

    Node& node = parent.CreateChild();
    node.SetLocalEuler({ViewPitch, ViewYaw, 0});
    node.SetPosition(PlaceObjectInDepth({point.x, 0, point.y}, ShiftOfFootprint(Vec2{footprint})));
    node.SetLocalScale(scale);
    node.Add<SpriteRenderer>().SetSprite(std::move(sprite));
}

/// Sprites of one cell, evenly or in patches. A cell gets the same one at every start.
struct Growth {
    void Describe(Fields& fields) {
        fields("Sprites", Sprites)("Seed", Seed)("Sizes", Sizes)("IsLow", IsLow);
        fields("Density", Density)("Cover", Cover)("PatchSize", PatchSize);
    }

    /// Answers whether the cell with that middle got one.
    bool Sow(Node& parent, Vec2 middle) const {
        constexpr float Jitter = 0.3f;

        RandomSource random((Seed * 4099LL + FloorToInt(middle.x)) * 4099 + FloorToInt(middle.y));
        if (random.Value() >= DensityAt(middle)) return false;

        const SpriteRef& sprite = Sprites.at(random.Range(0, static_cast<int>(Sprites.size())));
        const float size = random.Range(Sizes.x, Sizes.y);
        const Vec2 jitter{random.Range(-Jitter, Jitter), random.Range(-Jitter, Jitter)};
        Stand(parent, sprite, middle + jitter - size / 2, size, size);
        return true;
    }

    float DensityAt(Vec2 point) const {
        constexpr float PatchEdge = 0.12f;

        if (Cover >= 1) return Density;
        return Density * InverseLerp(Cover, Cover - PatchEdge, Outline::Noise(point / PatchSize + 17.3f * Seed));
    }

    std::vector<SpriteRef> Sprites;
    int Seed = 1;
    Vec2 Sizes{0.85f, 1.2f};
    bool IsLow = false;    ///< It hides nothing behind it.
    float Density = 0.1f;  ///< The share of the cells, in a patch.
    float Cover = 1;       ///< About what share of the land the patches cover.
    float PatchSize = 9;
};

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
                Stand(GetNode(), _sprites[placed++ % _sprites.size()], corner, _footprint * _size, _size);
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

/// A growth on the free cells of one kind of ground.
class Scatter final : public LandscapeFeature {
public:
    void Describe(Fields& fields) override {
        _growth.Describe(fields);
        fields("On", _area)("Within", _within);
    }

    void LayOut(Landscape& landscape) const override {
        const Rect extent = landscape.Extent();
        for (float y = extent.Y; y < extent.Max().y; ++y) {
            for (float x = extent.X; x < extent.Max().x; ++x) {
                const Vec2 middle{x + 0.5f, y + 0.5f};
                if (Suits(landscape, middle) && _growth.Sow(GetNode(), middle)) landscape.Take({x, y, 1, 1});
            }
        }
    }

private:
    bool Suits(const Landscape& landscape, Vec2 point) const {
        if (!landscape.IsInSight(point)) return false;

        const Landscape::Cell cell = landscape.CellAt(point);
        return !cell.IsTaken && cell.Area == _area && (_growth.IsLow || !cell.IsKeptLow) &&
               (_within.empty() || Outline::Contains(_within, point));
    }

    Growth _growth;
    AreaType _area = AreaType::Ground;
    Outline::Points _within;  // Empty for everywhere.
};

/// What grows on the land of its node's `LockedSectorView`, and goes when that land is bought.
class Wilderness final : public Component {
public:
    void Describe(Fields& fields) override { fields("Growths", _growths); }

private:
    /// Trees keep this far from the plot's far sides, behind which buildings may stand.
    static constexpr float Verge = 1;

    void OnEnable() override { StartRoutine(Grow()); }

    void OnDisable() override {
        if (_plants) _plants->Destroy();
    }

    Routine Grow() {
        // The view comes out of its pool before it is told which land it covers.
        co_await NextFrame();
        const auto& view = GetNode().Require<LockedSectorView>();
        if (!view.Model()) co_return;

        _plants = GetNode().Parent()->CreateChild("Wilderness");
        const Vec2 corner = Vec2{_plants->Position().x, _plants->Position().z} + view.WorldSpacePosition();
        const Vec2 size = view.WorldSpaceDimensions();
        for (float y = 0.5f; y < size.y; ++y) {
            for (float x = 0.5f; x < size.x; ++x) {
                const bool isOnVerge = std::min(size.x - x, size.y - y) < Verge;
                for (const Growth& growth : _growths) {
                    if ((growth.IsLow || !isOnVerge) && growth.Sow(*_plants, corner + Vec2{x, y})) break;
                }
            }
        }
    }

    std::vector<Growth> _growths;  // A cell takes the first that will grow on it.
    Ref<Node> _plants;
};

REGISTER_COMPONENTS(Props, Scatter, Wilderness);

}  // namespace
}  // namespace tarvello
