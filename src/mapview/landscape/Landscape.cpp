/*
 * Divides a square of ground into cells one unit wide, which features claim, mark and paint over.
 * On creation the grid is sized first, then the features below the node lay themselves out on it,
 * and the finished grid becomes a mask texture for the interactor. Changes to cells go through one
 * walk that clips to the grid, while a read outside it gets a taken cell.
 */
#include "mapview/landscape/Landscape.h"

#include "mapview/landscape/Outline.h"
#include "platform/json/Fields.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/Node.h"

namespace tarvello {
namespace {

REGISTER_COMPONENTS(Landscape);

/// By `AreaType`; the ground's view is told the same in the map's template.
constexpr uint8_t MaskColors[][4] = {
    {0, 0, 0, 255}, {0, 255, 0, 255}, {255, 255, 0, 255}, {255, 0, 0, 255}, {0, 0, 255, 255}};

}  // namespace

void GroundMesh::JoinRows(uint32_t length) {
    // With rows of 3 and 6 points, corner 0 gives the triangles 0, 1, 4 and 0, 4, 3. Corner 2 ends
    // its row and is skipped, or its quad would stretch across to the next row.
    for (uint32_t corner = 0; corner + length < Points.size(); ++corner) {
        if ((corner + 1) % length == 0) continue;
        Triangles.insert(Triangles.end(),
                         {corner, corner + 1, corner + length + 1, corner, corner + length + 1, corner + length});
    }
}

void Landscape::Describe(Fields& fields) {
    fields("Middle", _middle)("Reach", _reach)("Interactor", _interactor);
}

void Landscape::OnCreate() {
    _cells.resize(Size().x * Size().y);
    for (const auto* feature : GetNode().GetAllInChildren<LandscapeFeature>()) feature->LayOut(*this);
    if (_interactor) _interactor->Mask = DrawMask();
}

bool Landscape::IsInSight(Vec2 point, float margin) const {
    // The sum of both distances makes the shape a diamond. The margin counts twice because
    // something that wide can come nearer along x and y at once: with a reach of 10 and a margin
    // of 1, a point 6 away on both axes still passes.
    const Vec2 away = glm::abs(point - _middle);
    return away.x + away.y <= _reach + 2 * margin;
}

Landscape::Cell Landscape::CellAt(Vec2 point) const {
    // Rounded down before the conversion, which would otherwise cut -0.5 to cell 0 instead of
    // leaving it outside.
    const Vec2i at{glm::floor(point - Extent().Min())};
    if (at.x < 0 || at.y < 0 || at.x >= Size().x || at.y >= Size().y) return {AreaType::None, true};
    return _cells[at.x + at.y * Size().x];
}

void Landscape::ForEachCell(const Rect& area, const std::function<void(Cell&, Vec2)>& visit) {
    const Vec2 origin = Extent().Min();
    // Cells that the area only touches count too: from 1.2 to 2.5 past the origin, cells 1 and 2
    // are visited. An area wholly outside leaves the loops empty.
    const Vec2i first = glm::max(Vec2i{glm::floor(area.Min() - origin)}, 0);
    const Vec2i end = glm::min(Vec2i{glm::ceil(area.Max() - origin)}, Size());
    for (int y = first.y; y < end.y; ++y) {
        for (int x = first.x; x < end.x; ++x) visit(_cells[x + y * Size().x], origin + Vec2{x, y} + 0.5f);
    }
}

void Landscape::Mark(std::span<const Vec2> polygon, Cell cell) {
    Bounds around;
    for (const Vec2 corner : polygon) around.Include({corner, 0});
    ForEachCell(Rect::Between(around.Min, around.Max), [&](Cell& marked, Vec2 middle) {
        // The low flag stays with the cell, so marking ground as free does not let tall growth
        // back in.
        if (Outline::Contains(polygon, middle)) marked = {cell.Area, cell.IsTaken, marked.IsKeptLow};
    });
}

void Landscape::Take(const Rect& area, std::optional<AreaType> type) {
    ForEachCell(area, [type](Cell& cell, Vec2) { cell = {type.value_or(cell.Area), true}; });
}

void Landscape::KeepLowBefore(const Rect& area, float depth) {
    // Widened towards lower x and y only: an area from 5 to 7 with a depth of 2 flags 3 to 7, its
    // own cells included.
    ForEachCell(Rect::Between(area.Min() - depth, area.Max()), [](Cell& cell, Vec2) { cell.IsKeptLow = true; });
}

void Landscape::Paint(GroundMesh mesh, const MaterialRef& material, float textureSpan) {
    // An empty mesh ends here as well, and neither kind uses up a layer.
    if (std::ranges::none_of(mesh.Points, [this](Vec2 point) { return IsInSight(point, 8); })) return;

    std::vector<Vec3> positions;
    // Each point is stored as a position before it is scaled in place into a texture coordinate.
    // At a span of 4, an x of 6 becomes 1.5 repeats.
    for (Vec2& point : mesh.Points) {
        positions.emplace_back(point.x, 0, point.y);
        point /= textureSpan;
    }
    auto& renderer = GetNode().CreateChild("Ground").Add<MeshRenderer>();
    renderer.SetMesh(std::make_shared<Mesh>(std::move(positions), std::move(mesh.Triangles), std::move(mesh.Points),
                                            std::move(mesh.Colors)));
    renderer.SetMaterial(material);
    renderer.SortingOrder = _layers++;
    renderer.SmoothEdges = false;
}

TextureRef Landscape::DrawMask() const {
    auto mask = std::make_shared<Texture>(Texture{"ground mask", Size()});
    // The last row goes in first: a grid 3 wide and 2 high writes cells 3, 4, 5 and then 0, 1, 2.
    for (int y = Size().y - 1; y >= 0; --y) {
        for (const Cell& cell : std::span{_cells}.subspan(y * Size().x, Size().x)) {
            // The area's number is the row in the table, so a new area type needs a colour at the
            // same place.
            const auto& color = MaskColors[static_cast<int>(cell.Area)];
            mask->Pixels.insert(mask->Pixels.end(), std::begin(color), std::end(color));
        }
    }
    return mask;
}

}  // namespace tarvello
