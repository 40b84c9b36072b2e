#pragma once

#include "platform/render/DrawList.h"
#include "platform/render/gl/ShaderProgram.h"

namespace tarvello {

/// The least that a picture can cost: its triangles, uploaded once, drawn in one call from one texture with the
/// simplest shader. It draws into whatever the rasterizer drew into last, and leaves the rasterizer's state alone.
class BareLoop {
public:
    explicit BareLoop(const DrawList& picture);

    /// Returns when the pixels are painted.
    void DrawFrame() const;

private:
    ShaderProgram _program{"bare", "void main() { Result = texture(MainTexture, Uv); }"};
    Vec2i _screenSize;
    unsigned _vertexArray = 0;
    unsigned _texture = 0;
    int _indexCount = 0;
};

}  // namespace tarvello
