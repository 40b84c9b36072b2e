#pragma once

#include "platform/assets/Sprite.h"
#include "platform/render/Material.h"
#include "platform/render/Mesh.h"

namespace tarvello {

/// A picture in an atlas, with the mesh that fits it tightly.
struct AtlasSprite {
    static AtlasSprite Of(SpriteRef sprite);

    SpriteRef Atlas;  ///< The picture's part of it, to which the mesh's texture coordinates refer.
    MeshRef Mesh;
    MaterialRef Material;  ///< Usually null, which leaves the renderer's.
};

/// It is read from a sprite's name, or from an object with "Sprite" and "Material".
template <>
struct Codec<AtlasSprite> {
    static void Read(const Json& json, AtlasSprite& frame, const ReadContext& context);
    static Json Write(const AtlasSprite&) { return {}; }
};

}  // namespace tarvello
