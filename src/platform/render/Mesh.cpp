/*
 * Builds triangle meshes from unit squares, sprite outlines or JSON, and works out which of their
 * edges lie on the rim. Each way of building ends in the one constructor, which fills in missing
 * texture coordinates and colours and refuses lists that do not fit together. Positions and
 * triangles stay fixed from then on, so the bounds are worked out once, and the rim at its first
 * use.
 */
#include "platform/render/Mesh.h"

#include <algorithm>
#include <map>

#include "platform/json/Fields.h"

namespace tarvello {
namespace {

// `up` is where the picture's top points. With {0, 0, 1} the corner of uv {1, 0} lands at {0.5, 0,
// -0.5}.
MeshRef Square(Vec3 up) {
    const std::vector<Vec2> uvs{{0, 0}, {1, 0}, {1, 1}, {0, 1}};
    std::vector<Vec3> positions;
    for (const Vec2 uv : uvs) positions.push_back(Vec3{uv.x - 0.5f, 0, 0} + up * (uv.y - 0.5f));
    return std::make_shared<Mesh>(positions, std::vector<uint32_t>{0, 1, 2, 0, 2, 3}, uvs);
}

struct MeshRecord {
    std::vector<Vec3> Positions;
    std::vector<uint32_t> Triangles;
    std::vector<Vec2> Uvs;
    std::vector<Color> Colors;

    void Describe(Fields& fields) {
        fields("Positions", Positions)("Triangles", Triangles)("Uvs", Uvs)("Colors", Colors);
    }
};

}  // namespace

Mesh::Mesh(std::vector<Vec3> positions, std::vector<uint32_t> triangles, std::vector<Vec2> uvs,
           std::vector<Color> colors)
    : _positions(std::move(positions)),
      _triangles(std::move(triangles)),
      _uvs(std::move(uvs)),
      _colors(std::move(colors)) {
    _positions.shrink_to_fit();
    _triangles.shrink_to_fit();
    _uvs.shrink_to_fit();
    _colors.shrink_to_fit();
    const size_t count = _positions.size();
    // Empty lists are filled before the counts are compared, so leaving them out is no error,
    // while a list of the wrong length is.
    if (_uvs.empty()) _uvs.assign(count, Vec2{0});
    if (_colors.empty()) _colors.assign(count, Colors::White);
    if (_uvs.size() != count || _colors.size() != count) {
        throw std::invalid_argument("A mesh needs one texture coordinate and one colour for each position");
    }
    // Rim and the mesh renderer use these indices without looking again, so none may get past this
    // point.
    if (_triangles.size() % 3 != 0 || std::ranges::any_of(_triangles, [=](uint32_t index) { return index >= count; })) {
        throw std::invalid_argument("A mesh's triangles must each name three of its positions");
    }
    for (const Vec3 position : _positions) _bounds.Include(position);
}

const MeshRef& Mesh::Quad() {
    static const MeshRef quad = Square({0, 1, 0});
    return quad;
}

const MeshRef& Mesh::Tile() {
    static const MeshRef tile = Square({0, 0, 1});
    return tile;
}

std::shared_ptr<Mesh> Mesh::FromSprite(const Sprite& sprite) {
    const Rect area = sprite.Bounds();
    const std::vector<Vec2> box{area.Min(), {area.Max().x, area.Y}, area.Max(), {area.X, area.Max().y}};

    std::vector<Vec3> positions;
    std::vector<Vec2> uvs;
    std::vector<uint32_t> triangles;
    for (const Vec2 corner : sprite.Outline.empty() ? box : sprite.Outline) {
        const auto index = static_cast<uint32_t>(positions.size());
        // From the third corner on, each one closes a triangle with the first corner and the one
        // before it: four corners give 0 1 2 and 0 2 3. This needs an outline whose first corner
        // sees all of it.
        if (index >= 2) triangles.insert(triangles.end(), {0, index - 1, index});
        positions.emplace_back(corner, 0);
        uvs.push_back((corner - area.Min()) / area.Size());
    }
    return std::make_shared<Mesh>(std::move(positions), std::move(triangles), std::move(uvs));
}

std::span<const Mesh::RimEdge> Mesh::Rim() const {
    // An empty rim is kept too, so a closed shape is not searched again. The first call writes to
    // the mesh although it is const, so it must not run on two threads at once.
    if (_rim) return *_rim;

    using Point = std::array<float, 3>;
    const auto point = [this](uint32_t index) {
        return Point{_positions[index].x, _positions[index].y, _positions[index].z};
    };
    std::map<std::pair<Point, Point>, RimEdge> unpaired;
    for (size_t at = 0; at < _triangles.size(); ++at) {
        // The edge stays within its own triangle: at 5, `first` is 3, and the edge runs from the
        // sixth index to the fourth, with the fifth opposite.
        const size_t first = at - at % 3;
        const RimEdge edge{_triangles[at], _triangles[first + (at + 1) % 3], _triangles[first + (at + 2) % 3]};
        // The ends are put in order, so that neighbours find the same key whichever way they run
        // along the edge. The second one takes it out again: in a square of 0 1 2 and 0 2 3 the
        // diagonal goes and the four sides remain.
        const auto [place, isNew] = unpaired.emplace(std::minmax({point(edge.From), point(edge.To)}), edge);
        if (!isNew) unpaired.erase(place);
    }

    _rim.emplace();
    for (const auto& [ends, edge] : unpaired) _rim->push_back(edge);
    return *_rim;
}

void Codec<MeshRef>::Read(const Json& json, MeshRef& mesh, const ReadContext& context) {
    if (json == Json{"quad"} || json == Json{"tile"}) {
        mesh = json == Json{"quad"} ? Mesh::Quad() : Mesh::Tile();
        return;
    }
    const auto record = FromJson<MeshRecord>(json, context);
    // A record that does not fit together is reported as an error in the JSON, and `mesh` keeps
    // what it held.
    try {
        mesh = std::make_shared<Mesh>(record.Positions, record.Triangles, record.Uvs, record.Colors);
    } catch (const std::invalid_argument& error) {
        throw JsonError(error.what());
    }
}

}  // namespace tarvello
