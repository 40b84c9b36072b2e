/*
 * Compiles a fragment shader behind a shared prologue, links it with the one vertex shader, and
 * asks the linked program which uniforms are in use. The constructor sorts these once: a few names
 * are handled here, and the rest go into `_uniforms`, the list that Feed and RevisionOf walk. Feed
 * sets uniforms of whichever program is current, so Use has to come before it.
 */
#include "platform/render/gl/ShaderProgram.h"

#include <array>
#include <stdexcept>

#include <GLES3/gl3.h>
#include <fmt/core.h>

namespace tarvello {
namespace {

// Positions are in pixels from the top left. On a screen of 200 by 100, (50, 0) becomes (-0.5,
// -1), and an Up of -1 turns that into (-0.5, 1).
constexpr std::string_view VertexSource = R"(#version 300 es
layout(location = 0) in vec2 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 tint;
layout(location = 3) in vec4 effect;
layout(location = 4) in vec2 source;
uniform vec2 ScreenSize;
uniform float Up;
out vec2 Uv;
out vec4 Tint;
out vec4 Effect;
flat out vec2 Source;
void main() {
    gl_Position = vec4((position * 2.0 / ScreenSize - 1.0) * vec2(1.0, Up), 0.0, 1.0);
    Uv = uv;
    Tint = tint;
    Effect = effect;
    Source = source;
})";

// GLSL accepts the version only at the very start of the source, and ES gives fragment shaders no
// default precision for floats.
constexpr std::string_view FragmentPrologue = R"(#version 300 es
precision highp float;
in vec2 Uv;
in vec4 Tint;
in vec4 Effect;
uniform sampler2D MainTexture;
out vec4 Result;
)";

/// Returns what the compiler had to say.
std::string Attach(GLuint program, GLenum kind, std::string_view source) {
    const GLuint shader = glCreateShader(kind);
    const GLchar* text = source.data();
    // The length goes along because a string_view need not end in a zero.
    const auto length = static_cast<GLint>(source.size());
    glShaderSource(shader, 1, &text, &length);
    glCompileShader(shader);
    glAttachShader(program, shader);

    std::array<char, 512> remarks{};
    glGetShaderInfoLog(shader, remarks.size(), nullptr, remarks.data());
    // This only marks the shader, which lives on for as long as the program has it attached.
    glDeleteShader(shader);
    return remarks.data();
}

}  // namespace

ShaderProgram::ShaderProgram(std::string_view name, std::string_view fragmentSource) : _program(glCreateProgram()) {
    std::string remarks = Attach(_program, GL_VERTEX_SHADER, VertexSource);
    remarks += Attach(_program, GL_FRAGMENT_SHADER, fmt::format("{}{}", FragmentPrologue, fragmentSource));
    glLinkProgram(_program);

    GLint linked = GL_FALSE;
    glGetProgramiv(_program, GL_LINK_STATUS, &linked);
    // A shader that did not compile makes the link fail too, so this one check covers both. The
    // destructor does not run after a throw from here, hence the explicit delete.
    if (!linked) {
        glDeleteProgram(_program);
        throw std::runtime_error(fmt::format("The shader '{}' does not compile: {}", name, remarks));
    }
    FindUniforms();
}

ShaderProgram::~ShaderProgram() {
    glDeleteProgram(_program);
}

void ShaderProgram::Use(Vec2i screenSize, RowOrder rows) const {
    glUseProgram(_program);
    glUniform1f(_upLocation, rows == RowOrder::FromBottom ? 1 : -1);
    glUniform2f(_screenSizeLocation, static_cast<float>(screenSize.x), static_cast<float>(screenSize.y));
}

void ShaderProgram::Feed(const ShaderValues& values, const ShaderValues& globals, const TextureBinder& bind) const {
    int unit = 0;
    for (const auto& [name, type, location] : _uniforms) {
        // Chosen anew for each name, so one draw can mix values from both sources.
        const ShaderValues& source = values.Has(name) ? values : globals;
        const Vec4 value = source.GetVector(name);
        switch (type) {
            case GL_FLOAT: glUniform1fv(location, 1, &value.x); break;
            case GL_FLOAT_VEC2: glUniform2fv(location, 1, &value.x); break;
            case GL_FLOAT_VEC3: glUniform3fv(location, 1, &value.x); break;
            case GL_FLOAT_VEC4: glUniform4fv(location, 1, &value.x); break;
            case GL_SAMPLER_2D:
                // Counting starts at 1, which leaves unit 0 to MainTexture.
                glUniform1i(location, ++unit);
                bind(source.GetTexture(name).get(), unit);
                break;
        }
    }
}

// The highest revision in either source, even that of a global which `values` hides. Without
// uniforms in the list it is 0.
uint64_t ShaderProgram::RevisionOf(const ShaderValues& values, const ShaderValues& globals) const {
    uint64_t latest = 0;
    for (const Uniform& uniform : _uniforms)
        latest = std::max({latest, values.RevisionOf(uniform.Name), globals.RevisionOf(uniform.Name)});
    return latest;
}

void ShaderProgram::FindUniforms() {
    GLint count = 0;
    glGetProgramiv(_program, GL_ACTIVE_UNIFORMS, &count);
    for (GLint index = 0; index < count; ++index) {
        std::array<char, 128> name{};
        GLint size = 0;
        GLenum type = 0;
        glGetActiveUniform(_program, index, name.size(), nullptr, &size, &type, name.data());

        Uniform uniform{name.data(), type, glGetUniformLocation(_program, name.data())};
        if (uniform.Name == "ScreenSize") {
            _screenSizeLocation = uniform.Location;
        } else if (uniform.Name == "Up") {
            _upLocation = uniform.Location;
        } else if (uniform.Name == "SecondTexture" || uniform.Name == "GroundTexture") {
            // A sampler's unit stays with the program, so setting it once is enough, but
            // glUniform1i needs the program to be current. MainTexture is left at its initial
            // unit, 0.
            glUseProgram(_program);
            glUniform1i(uniform.Location, uniform.Name == "SecondTexture" ? 1 : GroundUnit);
        } else if (uniform.Name != "MainTexture") {
            _uniforms.push_back(std::move(uniform));
        }
    }
}

}  // namespace tarvello
