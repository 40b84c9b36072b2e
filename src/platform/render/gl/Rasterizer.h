#pragma once

#include <map>

#include "platform/render/DrawList.h"
#include "platform/render/gl/ShaderProgram.h"
#include "platform/render/gl/TextureUploads.h"

namespace tarvello {

class AssetLibrary;

/// Turns draw lists into pixels with OpenGL ES 3, one call a batch. The current context must outlast it.
class Rasterizer {
public:
    enum class Target { Window, Offscreen };

    Rasterizer(const AssetLibrary& assets, const ShaderValues& globals);

    void Draw(const DrawList& list, Target target);

    /// Waits until the last picture is really painted.
    void Finish() const;

    /// The last picture that was drawn offscreen.
    Texture ReadPixels() const;

private:
    void BindOffscreen(Vec2i size);
    void SendGeometry(const DrawList& list) const;
    const ShaderProgram* ProgramFor(const DrawBatch& batch);
    const ShaderProgram* ProgramFor(const Material& material);

    const AssetLibrary& _assets;
    const ShaderValues& _globals;
    TextureUploads _textures;

    ShaderProgram _plain;
    std::optional<ShaderProgram> _textured[2][2];  // With a second picture or not, with effects or not.
    std::map<std::string, std::map<std::set<std::string>, std::unique_ptr<ShaderProgram>>> _contentPrograms;

    // Buffers go with the context.
    unsigned _framebuffer = 0;
    unsigned _colorBuffer = 0;
    Vec2i _offscreenSize{};
};

}  // namespace tarvello
