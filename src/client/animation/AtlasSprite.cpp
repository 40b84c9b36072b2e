/*
 * Builds frames from sprites and reads them from JSON. Both ways end in Of, so the mesh comes from
 * the frame's own sprite and is null without one.
 */
#include "client/animation/AtlasSprite.h"

#include "platform/json/Fields.h"

namespace tarvello {

AtlasSprite AtlasSprite::Of(SpriteRef sprite) {
    // Made first, because the return moves the sprite away.
    MeshRef mesh = sprite ? Mesh::FromSprite(*sprite) : nullptr;
    return {std::move(sprite), std::move(mesh), nullptr};
}

void Codec<AtlasSprite>::Read(const Json& json, AtlasSprite& frame, const ReadContext& context) {
    SpriteRef sprite;
    MaterialRef material;
    if (json.IsObject()) {
        Fields{}("Sprite", sprite)("Material", material).Read(json, context);
    } else {
        ReadValue(json, sprite, context);
    }
    frame = AtlasSprite::Of(std::move(sprite));
    frame.Material = std::move(material);
}

}  // namespace tarvello
