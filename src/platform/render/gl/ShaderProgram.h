#pragma once

#include <functional>
#include <string>
#include <vector>

#include "platform/render/ShaderValues.h"

namespace tarvello {

/// OpenGL's window has its first row at the bottom.
enum class RowOrder { FromTop, FromBottom };

/// The one vertex shader, linked with a fragment shader. That is GLSL ES 3.00 without its first lines: it is given
///
///     in vec2 Uv;  in vec4 Tint;  in vec4 Effect;  uniform sampler2D MainTexture;  out vec4 Result;
///
/// All colours are premultiplied. A program needs the context that it was made in, to its end.
class ShaderProgram {
public:
    /// Of the sampler `GroundTexture`, beyond those that `Feed` takes.
    static constexpr int GroundUnit = 8;

    using TextureBinder = std::function<void(const Texture* texture, int unit)>;

    /// Throws, with `name` and the compiler's words, when the source does not compile.
    ShaderProgram(std::string_view name, std::string_view fragmentSource);
    ~ShaderProgram();
    ShaderProgram(const ShaderProgram&) = delete;
    ShaderProgram& operator=(const ShaderProgram&) = delete;

    void Use(Vec2i screenSize, RowOrder rows = RowOrder::FromTop) const;

    /// Sets each of the shader's own uniforms from `values`, or else from `globals`.
    void Feed(const ShaderValues& values, const ShaderValues& globals, const TextureBinder& bind) const;

    /// Changes with every value that `Feed` would set.
    uint64_t RevisionOf(const ShaderValues& values, const ShaderValues& globals) const;

private:
    struct Uniform {
        std::string Name;
        unsigned Type;
        int Location;
    };

    void FindUniforms();

    unsigned _program;
    int _screenSizeLocation = -1;
    int _upLocation = -1;
    std::vector<Uniform> _uniforms;
};

}  // namespace tarvello
