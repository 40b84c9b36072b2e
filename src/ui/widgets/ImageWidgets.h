#pragma once

#include "client/animation/AtlasSprite.h"
#include "platform/animation/Curve.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/render/DrawList.h"

namespace tarvello {

class TextMesh;

NAMED_FLAGS(MirrorType, None = 0, Horizontal = 1, Vertical = 2, Both = 3);

/// An image that can fill its rectangle with its sprite and the sprite's mirror images. A tiled or filled one cannot.
class ImageMirror final : public Image {
public:
    void Describe(Fields& fields) override;

    MirrorType mirrorType = MirrorType::None;
    MirrorType flipType = MirrorType::None;  ///< Turns a sprite without a border over, before any mirroring.

private:
    void Draw(Painter& painter) override;
};

/// Draws a sprite's own mesh, without the empty corners of its rectangle, standing on the bottom edge.
class TightPackedImage final : public Graphic {
public:
    void Describe(Fields& fields) override;

    const AtlasSprite& GetImage() const { return _image; }
    void SetImage(AtlasSprite image) { _image = std::move(image); }
    /// Null shows nothing.
    void SetSprite(SpriteRef sprite);

    // As it is drawn.
    float RealWidth() const { return RealSize().x; }
    float RealHeight() const { return RealSize().y; }

    bool IsPreserveAspect = false;
    bool IsSmartScale = false;
    float MaxImageHeight = 0.7f;  ///< With `IsSmartScale`, as a share of the rectangle.

private:
    void Draw(Painter& painter) override;
    Vec2 RealSize() const;

    AtlasSprite _image;
    std::vector<Vertex> _vertices;
};

/// Bends the `Label` beside it along a curve.
class CurvedLettrin final : public Component {
public:
    void Describe(Fields& fields) override;

private:
    void OnEnable() override;
    void Bend(TextMesh& mesh) const;

    Curve _vertexCurve;
    Vec3 _vertexOffset{0};
    float _curveScale = 1;
};

}  // namespace tarvello
