/*
 * Draws a sprite with its mirror images, fits a sprite's own mesh into a rectangle, and bends a
 * label's text along a curve. The two images emit their geometry in Draw, through the list that
 * Begin returns. The bending draws nothing itself: it listens for the label's finished mesh and
 * moves the vertices in place.
 */
#include "ui/widgets/ImageWidgets.h"

#include <glm/gtc/matrix_transform.hpp>

#include "platform/canvas/RectTransform.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(ImageMirror, TightPackedImage, CurvedLettrin);

// -1 along each axis that the type names.
Vec2 SignsOf(MirrorType type) {
    return {HasFlag(type, MirrorType::Horizontal) ? -1 : 1, HasFlag(type, MirrorType::Vertical) ? -1 : 1};
}

// Maps a point p to center * (1 - signs) + signs * p, so the center stays put. With a center of 5
// and a sign of -1, 2 goes to 10 - 2 = 8.
Mat4 Reflection(Vec2 center, Vec2 signs) {
    return glm::scale(glm::translate(Mat4{1}, Vec3{center * (1.0f - signs), 0}), Vec3{signs, 1});
}

}  // namespace

void ImageMirror::Describe(Fields& fields) {
    Image::Describe(fields);
    fields("MirrorType", mirrorType)("FlipType", flipType);
}

void ImageMirror::Draw(Painter& painter) {
    const SpriteRef& sprite = GetSprite();
    if (!sprite || Type() == ImageType::Tiled || Type() == ImageType::Filled) return Image::Draw(painter);

    // The sprite itself takes the left or the bottom half, or the top left quarter.
    const Rect whole = DrawnArea();
    const Vec2 mirror = SignsOf(mirrorType);
    // A sign of 1 gives 0.75 + 0.25 = 1, the full length, and -1 gives 0.5.
    const Vec2 size = whole.Size() * (0.75f + 0.25f * mirror);
    const Vec2 corner = whole.Min() + Vec2{0, mirrorType == MirrorType::Both ? size.y : 0};
    const Rect part = Rect::Between(corner, corner + size);

    const bool isSliced = Type() == ImageType::Sliced && sprite->Border != Vec4{0};
    const Mat4 flip = Reflection(part.Center(), SignsOf(isSliced ? MirrorType::None : flipType));
    DrawList& list = Begin(painter);
    // Each loop runs once for a sign of 1 and twice for -1, so Both draws four copies.
    for (float x = 1; x >= mirror.x; x -= 2) {
        for (float y = 1; y >= mirror.y; y -= 2) {
            // Applied from the right: the flip turns the part over in place, the reflection about
            // the whole area's center carries it to its half or quarter, and the node's matrix
            // comes last.
            list.SetTransform(GetNode().WorldMatrix() * Reflection(whole.Center(), {x, y}) * flip);
            isSliced ? list.AddSliced(*sprite, part, GetColor()) : list.AddSprite(*sprite, part, GetColor());
        }
    }
}

void TightPackedImage::Describe(Fields& fields) {
    Graphic::Describe(fields);
    fields("Picture", _image)("IsPreserveAspect", IsPreserveAspect);
    fields("IsSmartScale", IsSmartScale)("MaxImageHeight", MaxImageHeight);
}

void TightPackedImage::SetSprite(SpriteRef sprite) {
    _image = sprite ? AtlasSprite::Of(std::move(sprite)) : AtlasSprite{};
}

Vec2 TightPackedImage::RealSize() const {
    const Vec2 shape = _image.Mesh ? Vec2{_image.Mesh->GetBounds().Size()} : Vec2{0};
    if (shape.x <= 0 || shape.y <= 0) return Vec2{0};

    const Vec2 room = GetRect().Size();
    if (IsPreserveAspect) return shape * std::min(room.x / shape.x, room.y / shape.y);
    const float tallness = shape.y / shape.x;
    // Past the limit, more tallness narrows the picture instead of raising it. With a limit of
    // 0.7, a tallness of 1 in a 100 by 100 rectangle gives 70 by 70.
    if (IsSmartScale && tallness > MaxImageHeight) return room * Vec2{MaxImageHeight - tallness + 1, MaxImageHeight};
    return room * Vec2{1, tallness};
}

void TightPackedImage::Draw(Painter& painter) {
    const Vec2 size = RealSize();
    // A size other than zero also proves a mesh with positive bounds, which the dereference and
    // the division below need.
    if (size == Vec2{0}) return;

    const Mesh& mesh = *_image.Mesh;
    const Bounds& shape = mesh.GetBounds();
    const Rect area = GetRect().LocalRect();
    const Vec2 corner{area.Center().x - size.x / 2, area.Min().y};
    _vertices.clear();
    for (size_t index = 0; index < mesh.Positions().size(); ++index) {
        const Vec2 share = Vec2{mesh.Positions()[index] - shape.Min} / Vec2{shape.Size()};
        _vertices.push_back({Vec3{corner + share * size, 0}, _image.Atlas->UvAt(mesh.Uvs()[index]), GetColor()});
    }
    Begin(painter).AddTriangles(_image.Atlas->Atlas(), _vertices, mesh.Triangles());
}

void CurvedLettrin::Describe(Fields& fields) {
    fields("VertexCurve", _vertexCurve)("VertexOffset", _vertexOffset)("CurveScale", _curveScale);
}

void CurvedLettrin::OnEnable() {
    auto& label = GetNode().Require<Label>();
    label.OnMeshBuilt.AddListener(WhileEnabled(), this, &CurvedLettrin::Bend);
    // Has the mesh built anew, so that text built before the listener was added is bent too.
    label.InvalidateMesh();
}

void CurvedLettrin::Bend(TextMesh& mesh) const {
    // The extent is measured over all quads before the first one moves, since the second loop
    // overwrites the positions it comes from.
    Bounds text;
    for (size_t index = 0; index < mesh.QuadCount(); ++index) {
        for (const Vertex& corner : mesh.Quad(index)) text.Include(corner.Position);
    }
    const float width = text.Size().x;
    if (width <= 0) return;

    constexpr float Step = 0.0001f;
    for (size_t index = 0; index < mesh.QuadCount(); ++index) {
        const auto quad = mesh.Quad(index);
        const Vec3 foot{(quad[0].Position.x + quad[2].Position.x) / 2, mesh.BaselineOf(index), 0};
        const float share = (foot.x - text.Min.x) / width;
        const float height = _vertexCurve.Evaluate(share) * _curveScale;
        // The slope is taken over a tiny step of the share, which is width * Step in the label's
        // units. With a width of 200 that is 0.02, so a rise of 0.02 tilts the character by 45
        // degrees about its foot.
        const float rise = _vertexCurve.Evaluate(share + Step) * _curveScale - height;
        const Quat tilt = glm::angleAxis(std::atan2(rise, width * Step), Vec3{0, 0, 1});
        for (Vertex& corner : quad)
            corner.Position = foot + _vertexOffset + Vec3{0, height, 0} + tilt * (corner.Position - foot);
    }
}

}  // namespace tarvello
