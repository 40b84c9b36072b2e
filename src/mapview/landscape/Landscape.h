#pragma once

#include <span>

#include "mapview/land/MapInteractorObjectView.h"
#include "platform/math/Rect.h"
#include "platform/render/Material.h"
#include "platform/render/Mesh.h"

namespace tarvello {

class Landscape;

/// One part of the landscape's description, on a node below the `Landscape`.
class LandscapeFeature : public Component {
public:
    virtual void LayOut(Landscape& landscape) const = 0;
};

/// A piece of flat ground in the making.
struct GroundMesh {
    void Add(Vec2 point, Color color) {
        Points.push_back(point);
        Colors.push_back(color);
    }

    /// Fills the quads between the points, which were added in rows of that length.
    void JoinRows(uint32_t length);

    std::vector<Vec2> Points;
    std::vector<Color> Colors;
    std::vector<uint32_t> Triangles;
};

/// The scenery around the sectors. When it is created, it lays its features out in their order: each covers those
/// before it, and sees which ground they have left free. A point is the world's x and z.
class Landscape final : public Component {
public:
    struct Cell {
        AreaType Area = AreaType::Ground;
        bool IsTaken = false;
        bool IsKeptLow = false;  ///< A tree here would hide something behind it.
    };

    void Describe(Fields& fields) override;

    /// The square around all that is laid out.
    Rect Extent() const { return Rect::Between(_middle - _reach, _middle + _reach); }

    /// Whether the camera can ever see the point, or something within `margin` of it.
    bool IsInSight(Vec2 point, float margin = 0) const;

    /// Outside the landscape, a taken one.
    Cell CellAt(Vec2 point) const;

    /// For the cells whose middle lies in the polygon.
    void Mark(std::span<const Vec2> polygon, Cell cell);
    void Take(const Rect& area, std::optional<AreaType> type = {});

    /// The cells up to that far in front of the area, as the camera sees it.
    void KeepLowBefore(const Rect& area, float depth);

    /// Over everything painted so far. The material's texture repeats every `textureSpan` units.
    void Paint(GroundMesh mesh, const MaterialRef& material, float textureSpan);

private:
    void OnCreate() override;
    void ForEachCell(const Rect& area, const std::function<void(Cell&, Vec2 middle)>& visit);
    Vec2i Size() const { return Vec2i{Extent().Size()}; }
    TextureRef DrawMask() const;

    Vec2 _middle{};
    float _reach = 0;  // From the middle to each corner of a diamond, which is upright on the screen.
    Ref<MapInteractorObjectView> _interactor;
    std::vector<Cell> _cells;
    int _layers = 0;
};

}  // namespace tarvello
