/*
 * Paints a draw list into a kept picture, where possible only in the tiles that changed, and
 * copies it to the window. What lies below drifting batches has a picture of its own, which serves
 * as the base of the main one. Restless batches bound for the window stay out of the picture and
 * are painted onto the window last, weakened by what covers them. SendGeometry fills the buffers
 * and `_batchStarts`, from which PaintSent draws by index, so the batches sent last must be those
 * being painted.
 */
#include "platform/render/gl/Rasterizer.h"

#include <algorithm>

#include <GLES3/gl3.h>

#include "platform/assets/Settings.h"
#include "platform/log/Log.h"

namespace tarvello {
namespace {

constexpr std::string_view PlainSource = "void main() { Result = Tint; }";
constexpr std::string_view CopiedSource =
    "void main() { Result = texelFetch(MainTexture, ivec2(gl_FragCoord.xy), 0); }";

// For the window, whose rows count from the bottom.
constexpr std::string_view UncoveredSource = R"(
uniform vec2 ScreenSize;
void main() {
    Result = Tint * texelFetch(MainTexture, ivec2(gl_FragCoord.x, ScreenSize.y - gl_FragCoord.y), 0).a;
})";

// The bias picks the sharper of the two nearest mipmap levels. A whole triangle takes the same branch.
constexpr std::string_view TexturedSource = R"(
flat in vec2 Source;
uniform sampler2D SecondTexture;
uniform sampler2D GroundTexture;
void main() {
    if (Paired && Source.x > 0.5) {
        Result = texture(SecondTexture, Uv, -0.45);
    } else {
        Result = texture(MainTexture, Uv, -0.45);
    }
    Result *= Tint;
    if (HasEffects) {
        float grey = dot(Result.rgb, vec3(0.299, 0.587, 0.114));
        Result.rgb = mix(Result.rgb, vec3(grey), Effect.a) + Effect.rgb * Result.a;
        if (Source.y > 0.0) {
            vec3 ground = texelFetch(GroundTexture, ivec2(gl_FragCoord.xy), 0).rgb;
            Result.rgb = mix(Result.rgb, ground * Result.a, Source.y);
        }
    }
})";

// The flags are constants in the source, so each of the four variants can do without the branches
// it never takes.
ShaderProgram Textured(bool paired, bool hasEffects) {
    return {"textured", fmt::format("const bool Paired = {}, HasEffects = {};{}", paired, hasEffects, TexturedSource)};
}

/// With more changes than this, all of it is painted anew.
constexpr float MostlyNew = 0.6f;

const void* Offset(size_t bytes) {
    return reinterpret_cast<const void*>(bytes);
}

// Anything but a float is normalized: a byte of 255 reaches the shader as 1.
void DeclareAttribute(GLuint location, GLint parts, GLenum type, size_t offset) {
    glEnableVertexAttribArray(location);
    glVertexAttribPointer(location, parts, type, type != GL_FLOAT, sizeof(ScreenVertex), Offset(offset));
}

}  // namespace

Rasterizer::Rasterizer(const AssetLibrary& assets, const ShaderValues& globals)
    : _assets(assets),
      _globals(globals),
      _plain("plain", PlainSource),
      _copied("copied", CopiedSource),
      _uncovered("uncovered", UncoveredSource),
      _textured{{Textured(false, false), Textured(false, true)}, {Textured(true, false), Textured(true, true)}} {
    WarmUp();
    // This follows WarmUp, which still needs the compiler.
    glReleaseShaderCompiler();  // Mesa's takes 6 MB for as long as it is kept ready.

    // Both buffers stay bound for good: the attributes refer to the vertex buffer bound when they
    // are declared, and SendGeometry fills whatever is bound.
    for (const GLenum kind : {GL_ARRAY_BUFFER, GL_ELEMENT_ARRAY_BUFFER}) {
        GLuint buffer = 0;
        glGenBuffers(1, &buffer);
        glBindBuffer(kind, buffer);
    }
    DeclareAttribute(0, 2, GL_FLOAT, offsetof(ScreenVertex, Position));
    DeclareAttribute(1, 2, GL_FLOAT, offsetof(ScreenVertex, Uv));
    DeclareAttribute(2, 4, GL_UNSIGNED_BYTE, offsetof(ScreenVertex, Tint));
    DeclareAttribute(3, 4, GL_UNSIGNED_BYTE, offsetof(ScreenVertex, Effect));
    DeclareAttribute(4, 2, GL_UNSIGNED_BYTE, offsetof(ScreenVertex, Source));

    glDisable(GL_DITHER);
    glEnable(GL_BLEND);
    // Colours are expected to be multiplied by their alpha already.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

// The first rain, say, need not wait for the compiler then.
void Rasterizer::WarmUp() {
    if (!_assets.FindFile("settings/PreloadedShaders.json")) return;
    for (const Material& variant : ReadSettings<std::vector<Material>>(_assets, "PreloadedShaders"))
        ProgramFor(variant);
}

void Rasterizer::Draw(const DrawList& list, Target target) {
    const Vec2i size = list.ScreenSize();
    // The ground and the picture below the drifting have the same size as the main one, so they go
    // with it.
    if (!_picture || _picture->Size != size) {
        _picture.emplace(size);
        _belowDrifting.reset();
        ForgetGround();
    }
    // A picture for the window lacks the restless batches and one for another target contains
    // them, so neither can be the base for the other.
    if (std::exchange(_target, target) != target) _picture->IsUpToDate = false;
    if (!list.FirstAboveGround()) ForgetGround();
    _textures.Sweep();
    glViewport(0, 0, size.x, size.y);

    const std::span below = list.BatchesBelowDrifting();
    const std::span rest = list.Batches().subspan(below.size());
    if (below.empty()) {
        _belowDrifting.reset();
        Paint(*_picture, nullptr, list, rest, target);
    } else {
        if (!_belowDrifting) _belowDrifting.emplace(size);
        // The lower picture goes first, as painting the upper one uses both its hashes and its
        // pixels.
        Paint(*_belowDrifting, nullptr, list, below, target);
        Paint(*_picture, &*_belowDrifting, list, rest, target);
    }

    if (target == Target::Window) {
        // The copy leaves the window bound for drawing, which is where the restless batches go.
        _picture->CopyToWindow();
        PaintRestless(rest);
    } else if (std::ranges::count(rest, MotionType::Restless, &DrawBatch::Motion) > 0) {
        // Without a remembered target, the next Draw paints the picture from scratch.
        _target.reset();  // The next drops would fall beside these.
    }
}

void Rasterizer::Paint(KeptPicture& picture, const KeptPicture* below, const DrawList& list,
                       std::span<const DrawBatch> batches, Target target) {
    picture.Changes.Follow(list, batches, below ? &below->Changes : nullptr, [this](const Material& material) {
        const ShaderProgram* program = ProgramFor(material);
        return program ? program->RevisionOf(material.Values, _globals) : 0;
    });
    // Follow has run by now even if everything is painted anew, so the next picture has hashes to
    // compare with. Of 9216 tiles, 5529 changed ones are still masked, while 5530 lead to a full
    // painting.
    const bool onlyChanges = std::exchange(picture.IsUpToDate, true) && picture.Changes.Share() < MostlyNew;

    picture.Bind();
    if (onlyChanges) {
        MaskChanges(picture.Changes, below, list);
    } else if (below) {
        below->CopyTo(picture);
    } else {
        glClearColor(list.Background.R, list.Background.G, list.Background.B, 1);
        glClear(GL_COLOR_BUFFER_BIT);
    }
    // MaskChanges sends its own quads through the same buffers, so the batches can be sent only
    // after it.
    SendGeometry(list, batches, onlyChanges ? &picture.Changes : nullptr);
    PaintBatches(list, batches, target);
    // Left on, the test would also limit a picture that is to be painted whole.
    glDisable(GL_STENCIL_TEST);
}

void Rasterizer::PaintBatches(const DrawList& list, std::span<const DrawBatch> batches, Target target) {
    for (size_t index = 0; index < batches.size(); ++index) {
        const DrawBatch& batch = batches[index];
        // The copy is taken before the skips below, since this batch may have nothing to paint
        // while later ones still read the ground.
        if (&batch == list.FirstAboveGround()) CopyGround();
        // Alpha is 1 until here, and each later batch multiplies it by what it lets through:
        // alphas of 0.75 and 0.5 leave 0.125, the factor by which PaintRestless weakens a drop.
        if (target == Target::Window && batch.Motion == MotionType::Restless) {
            // From here on, the picture's alpha becomes the share of what lies below that is still seen.
            glBlendFuncSeparate(GL_ONE, GL_ONE_MINUS_SRC_ALPHA, GL_ZERO, GL_ONE_MINUS_SRC_ALPHA);
            continue;
        }
        // A batch with no triangles in the changed tiles has equal starts and is passed over.
        const ShaderProgram* program = _batchStarts[index] < _batchStarts[index + 1] ? ProgramFor(batch) : nullptr;
        if (!program) continue;

        program->Use(list.ScreenSize());
        _textures.Bind(batch.Picture.get(), 0);
        if (batch.SecondPicture) _textures.Bind(batch.SecondPicture.get(), 1);
        if (batch.Shaded) {
            program->Feed(batch.Shaded->Values, _globals,
                          [this](auto* texture, int unit) { _textures.Bind(texture, unit); });
        }
        PaintSent(index);
    }
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

// Dropping the picture is enough, since the next Draw then renews the others along with it.
void Rasterizer::StartAfresh() {
    _textures.SendAgain();
    _picture.reset();
}

void Rasterizer::Finish() const {
    glFinish();
}

// There must have been a Draw before, as the picture is read without a check. Rows come from the
// top, the order in which the picture is kept.
Texture Rasterizer::ReadPixels() const {
    const Vec2i size = _picture->Size;
    // Starting with a `size_t` keeps the product from overflowing an int.
    Texture picture{"screen", size, std::vector<uint8_t>(size_t{4} * size.x * size.y)};
    _picture->Bind();
    glReadPixels(0, 0, size.x, size.y, GL_RGBA, GL_UNSIGNED_BYTE, picture.Pixels.data());
    return picture;
}

// Reads from the framebuffer being painted, because a shader may not sample the texture it draws
// into.
void Rasterizer::CopyGround() {
    const Vec2i size = _picture->Size;
    glActiveTexture(GL_TEXTURE0 + ShaderProgram::GroundUnit);
    if (!_ground) {
        glGenTextures(1, &_ground);
        KeptPicture::Allocate(_ground, size);
    }
    glBindTexture(GL_TEXTURE_2D, _ground);
    glCopyTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, 0, 0, size.x, size.y);
}

void Rasterizer::ForgetGround() {
    if (const GLuint ground = std::exchange(_ground, 0)) glDeleteTextures(1, &ground);
}

// Takes the same batches as the last SendGeometry, whose starts it uses. Restless ones were sent
// whole, so they are complete even if only changes were painted.
void Rasterizer::PaintRestless(std::span<const DrawBatch> batches) {
    _picture->BindAsTexture();
    _uncovered.Use(_picture->Size, RowOrder::FromBottom);
    for (size_t index = 0; index < batches.size(); ++index) {
        if (batches[index].Motion == MotionType::Restless) PaintSent(index);
    }
}

void Rasterizer::PaintSent(size_t batch) const {
    const size_t first = _batchStarts[batch];
    // GL takes the start as an offset in bytes, not in indices.
    glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(_batchStarts[batch + 1] - first), GL_UNSIGNED_INT,
                   Offset(first * sizeof(uint32_t)));
}

// Covers the changed areas with the background or the picture below and sets their stencil to 1.
// From then on only pixels with a 1 are painted, so a triangle reaching out of the areas does not
// blend twice over what was kept.
void Rasterizer::MaskChanges(const ScreenChanges& changes, const KeptPicture* below, const DrawList& list) {
    _mask.Reset(list.ScreenSize());
    // The full alpha replaces the old colour and also the share of visibility that the last
    // painting left in the alpha.
    for (const Rect& area : changes.Areas()) _mask.AddQuad(nullptr, area, {}, {}, list.Background.WithAlpha(1));

    glClear(GL_STENCIL_BUFFER_BIT);
    glEnable(GL_STENCIL_TEST);
    glStencilFunc(GL_ALWAYS, 1, 1);
    glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
    SendGeometry(_mask, _mask.Batches(), nullptr);
    if (below) below->BindAsTexture();
    (below ? _copied : _plain).Use(list.ScreenSize());
    glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(_indices.size()), GL_UNSIGNED_INT, nullptr);
    glStencilFunc(GL_EQUAL, 1, 1);
    glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
}

// Fresh storage each time, so that the driver need not wait for the last picture to be painted.
void Rasterizer::SendGeometry(const DrawList& list, std::span<const DrawBatch> batches, const ScreenChanges* within) {
    _indices.clear();
    // There is one more start than there are batches: 6, 0 and 12 indices give 0, 6, 6 and 18, so
    // the third batch begins at byte 24.
    _batchStarts.assign(1, 0);
    for (const DrawBatch& batch : batches) {
        if (within && batch.Motion != MotionType::Restless) {
            within->CopyTouched(list, batch.Indices, _indices);
        } else {
            _indices.insert(_indices.end(), batch.Indices.begin(), batch.Indices.end());
        }
        _batchStarts.push_back(_indices.size());
    }
    const std::span indices{_indices};
    // All vertices are sent even if few triangles are, because the indices count from the start of
    // the whole list.
    glBufferData(GL_ARRAY_BUFFER, list.Vertices().size_bytes(), list.Vertices().data(), GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, indices.size_bytes(), indices.data(), GL_STREAM_DRAW);
}

const ShaderProgram* Rasterizer::ProgramFor(const DrawBatch& batch) {
    if (batch.Shaded) return ProgramFor(*batch.Shaded);
    const bool paired = batch.SecondPicture != nullptr;
    if (!batch.Picture && !paired && !batch.HasEffects) return &_plain;
    return &_textured[paired][batch.HasEffects];
}

// A shader that fails is reported once, and draws nothing.
const ShaderProgram* Rasterizer::ProgramFor(const Material& material) {
    // The entry is added as null before the program is built, so a failure leaves null behind and
    // later calls do not try again.
    const auto [variant, isNew] = _contentPrograms[material.Shader].try_emplace(material.Keywords);
    if (isNew) {
        Log::Guarded([&, &program = variant->second] {
            const std::string path = "shaders/" + material.Shader + ".frag";
            std::string source;
            // Keywords become defines ahead of the source, and the `#line` after them keeps line
            // numbers in messages true to the file.
            for (const std::string& keyword : material.Keywords) source += "#define " + keyword + "\n";
            program = std::make_unique<ShaderProgram>(path, source + "#line 1\n" + _assets.ReadFile(path));
        });
    }
    return variant->second.get();
}

}  // namespace tarvello
