#pragma once

#include <memory>
#include <set>

#include "platform/json/Codec.h"
#include "platform/render/ShaderValues.h"
#include "platform/values/Enum.h"

namespace tarvello {

class Fields;
struct Material;

/// A material that many share. To change one, copy it: `Renderer::OwnMaterial`.
using MaterialRef = std::shared_ptr<const Material>;

/// What a material is to a camera that draws in grayscale: a highlight keeps its colours.
NAMED_ENUM(RenderType, Ordinary, Highlight);

/// What changes all over the screen would have everything painted anew. So all that lies below something `Drifting`,
/// like the clouds' shade, is kept by itself. What is `Restless`, like the rain, changes in every frame, and is drawn
/// over the picture; that is only for plain colours.
NAMED_ENUM(MotionType, Ordinary, Drifting, Restless);

/// Lower queues are drawn first, whatever their distance.
namespace RenderQueue {
inline constexpr int Ground = 2000;
inline constexpr int Sprites = 3000;
}  // namespace RenderQueue

/// How something is coloured. Materials cost no draw calls, except those with a shader of their own.
struct Material {
    std::string Name;
    TextureRef MainTexture;  ///< For meshes; a sprite brings its own.

    // Applied in this order.
    Color Tint;                  ///< Multiplies; its alpha makes translucent.
    float Grey = 0;              ///< 1 takes all colour out.
    Color Glow = Colors::Clear;  ///< Washes over it, as strongly as its alpha says.
    float GroundShare = 0;       ///< How much of the ground shows through; what else stands behind stays hidden.
    MotionType Motion = MotionType::Ordinary;

    int Queue = RenderQueue::Sprites;
    RenderType Type = RenderType::Ordinary;

    /// The name of a fragment shader in content/shaders/, which replaces `Grey` and `Glow`; usually empty.
    std::string Shader;
    ShaderValues Values;
    std::set<std::string> Keywords;  ///< Each is a macro in the shader.

    void Describe(Fields& fields);

    /// Shows everything as it is.
    static const MaterialRef& Default();

    /// "default", "grey", "translucent", "highlight", "ground", or one of content/settings/materials.json.
    /// `Find` answers null for an unknown name, where `Get` throws.
    static MaterialRef Find(std::string_view name);
    static MaterialRef Get(std::string_view name);
};

/// A material is read from its name.
template <>
struct Codec<MaterialRef> {
    static void Read(const Json& name, MaterialRef& material, const ReadContext&);
    static Json Write(const MaterialRef& material);
};

}  // namespace tarvello
