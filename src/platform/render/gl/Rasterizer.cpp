#include "platform/render/gl/Rasterizer.h"

#include <algorithm>

#include <GLES3/gl3.h>

#include "platform/assets/AssetLibrary.h"
#include "platform/log/Log.h"

namespace tarvello {
namespace {

constexpr std::string_view PlainSource = "void main() { Result = Tint; }";

// The bias picks the sharper of the two nearest mipmap levels. A whole triangle takes the same branch.
constexpr std::string_view TexturedSource = R"(
flat in float Second;
uniform sampler2D SecondTexture;
void main() {
    if (Paired && Second > 0.5) {
        Result = texture(SecondTexture, Uv, -0.45);
    } else {
        Result = texture(MainTexture, Uv, -0.45);
    }
    Result *= Tint;
    if (HasEffects) {
        float grey = dot(Result.rgb, vec3(0.299, 0.587, 0.114));
        Result.rgb = mix(Result.rgb, vec3(grey), Effect.a) + Effect.rgb * Result.a;
    }
})";

const void* Offset(size_t bytes) {
    return reinterpret_cast<const void*>(bytes);
}

void DeclareAttribute(GLuint location, GLint parts, GLenum type, size_t offset) {
    glEnableVertexAttribArray(location);
    glVertexAttribPointer(location, parts, type, type != GL_FLOAT, sizeof(ScreenVertex), Offset(offset));
}

}  // namespace

Rasterizer::Rasterizer(const AssetLibrary& assets, const ShaderValues& globals)
    : _assets(assets), _globals(globals), _plain("plain", PlainSource) {
    for (const GLenum kind : {GL_ARRAY_BUFFER, GL_ELEMENT_ARRAY_BUFFER}) {
        GLuint buffer = 0;
        glGenBuffers(1, &buffer);
        glBindBuffer(kind, buffer);
    }
    DeclareAttribute(0, 2, GL_FLOAT, offsetof(ScreenVertex, Position));
    DeclareAttribute(1, 2, GL_FLOAT, offsetof(ScreenVertex, Uv));
    DeclareAttribute(2, 4, GL_UNSIGNED_BYTE, offsetof(ScreenVertex, Tint));
    DeclareAttribute(3, 4, GL_UNSIGNED_BYTE, offsetof(ScreenVertex, Effect));
    DeclareAttribute(4, 1, GL_FLOAT, offsetof(ScreenVertex, Second));

    glGenFramebuffers(1, &_framebuffer);
    glGenRenderbuffers(1, &_colorBuffer);
    glDisable(GL_DITHER);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

void Rasterizer::Draw(const DrawList& list, Target target) {
    const Vec2i size = list.ScreenSize();
    target == Target::Offscreen ? BindOffscreen(size) : glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glViewport(0, 0, size.x, size.y);
    glClearColor(list.Background.R, list.Background.G, list.Background.B, 1);
    glClear(GL_COLOR_BUFFER_BIT);

    _textures.Sweep();
    SendGeometry(list);

    size_t sent = 0;
    for (const DrawBatch& batch : list.Batches()) {
        const size_t first = std::exchange(sent, sent + batch.Indices.size());
        const ShaderProgram* program = ProgramFor(batch);
        if (!program) continue;

        program->Use(size);
        _textures.Bind(batch.Picture.get(), 0);
        if (batch.SecondPicture) _textures.Bind(batch.SecondPicture.get(), 1);
        if (batch.Shaded) {
            program->Feed(batch.Shaded->Values, _globals,
                          [this](auto* texture, int unit) { _textures.Bind(texture, unit); });
        }
        glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(sent - first), GL_UNSIGNED_INT,
                       Offset(first * sizeof(uint32_t)));
    }
}

void Rasterizer::Finish() const {
    glFinish();
}

Texture Rasterizer::ReadPixels() const {
    const size_t rowBytes = size_t{4} * _offscreenSize.x;
    Texture picture{"screen", _offscreenSize, std::vector<uint8_t>(rowBytes * _offscreenSize.y)};
    glBindFramebuffer(GL_FRAMEBUFFER, _framebuffer);
    glReadPixels(0, 0, _offscreenSize.x, _offscreenSize.y, GL_RGBA, GL_UNSIGNED_BYTE, picture.Pixels.data());

    // OpenGL counts rows from the bottom.
    const auto row = [&](int y) { return picture.Pixels.data() + rowBytes * y; };
    for (int y = 0; y < _offscreenSize.y / 2; ++y) std::swap_ranges(row(y), row(y + 1), row(_offscreenSize.y - 1 - y));
    return picture;
}

void Rasterizer::BindOffscreen(Vec2i size) {
    glBindFramebuffer(GL_FRAMEBUFFER, _framebuffer);
    if (std::exchange(_offscreenSize, size) == size) return;
    glBindRenderbuffer(GL_RENDERBUFFER, _colorBuffer);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_RGBA8, size.x, size.y);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, _colorBuffer);
}

// Fresh storage each frame, so that the driver need not wait for the last frame to be painted.
void Rasterizer::SendGeometry(const DrawList& list) const {
    glBufferData(GL_ARRAY_BUFFER, list.Vertices().size_bytes(), list.Vertices().data(), GL_STREAM_DRAW);

    size_t total = 0;
    for (const DrawBatch& batch : list.Batches()) total += std::span{batch.Indices}.size_bytes();
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, total, nullptr, GL_STREAM_DRAW);

    size_t offset = 0;
    for (const DrawBatch& batch : list.Batches()) {
        const size_t bytes = std::span{batch.Indices}.size_bytes();
        glBufferSubData(GL_ELEMENT_ARRAY_BUFFER, offset, bytes, batch.Indices.data());
        offset += bytes;
    }
}

const ShaderProgram* Rasterizer::ProgramFor(const DrawBatch& batch) {
    if (batch.Shaded) return ProgramFor(*batch.Shaded);
    const bool paired = batch.SecondPicture != nullptr;
    if (!batch.Picture && !paired && !batch.HasEffects) return &_plain;

    std::optional<ShaderProgram>& program = _textured[paired][batch.HasEffects];
    if (!program) {
        program.emplace("textured", fmt::format("const bool Paired = {}, HasEffects = {};{}", paired, batch.HasEffects,
                                                TexturedSource));
    }
    return &*program;
}

// A shader that fails is reported once, and draws nothing.
const ShaderProgram* Rasterizer::ProgramFor(const Material& material) {
    const auto [variant, isNew] = _contentPrograms[material.Shader].try_emplace(material.Keywords);
    if (isNew) {
        Log::Guarded([&, &program = variant->second] {
            const std::string path = "shaders/" + material.Shader + ".frag";
            std::string source;
            for (const std::string& keyword : material.Keywords) source += "#define " + keyword + "\n";
            program = std::make_unique<ShaderProgram>(path, source + "#line 1\n" + _assets.ReadFile(path));
        });
    }
    return variant->second.get();
}

}  // namespace tarvello
