/*
 * Puts a sprite or a ready-made frame on the node's mesh renderer. Both setters store what they
 * get and end in Show, which finds or adds the renderer and chooses the material.
 */
#include "client/animation/CustomSpriteRender.h"

#include "platform/json/Fields.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(CustomSpriteRender);

void CustomSpriteRender::Describe(Fields& fields) {
    fields("Sprite", _sprite)("isSharedMaterial", isSharedMaterial)("CustomMaterial", CustomMaterial);
}

void CustomSpriteRender::OnCreate() {
    if (_sprite) SetSprite(_sprite);
}

void CustomSpriteRender::SetSprite(SpriteRef sprite) {
    _sprite = std::move(sprite);
    Show(AtlasSprite::Of(_sprite));
}

void CustomSpriteRender::SetKivoSprite(const AtlasSprite& sprite) {
    _kivoSprite = sprite;
    _sprite = nullptr;
    Show(_kivoSprite);
}

void CustomSpriteRender::Show(const AtlasSprite& picture) {
    if (!_renderer) _renderer = GetNode().GetOrAdd<MeshRenderer>();
    _renderer->SmoothEdges = false;
    _renderer->Picture = picture.Atlas;
    _renderer->SetMesh(picture.Mesh);

    // A custom material wins whatever isSharedMaterial says. Both are read only here, so a change
    // to either appears with the next picture.
    if (CustomMaterial) {
        _renderer->SetMaterial(CustomMaterial);
    } else if (!isSharedMaterial) {
        _renderer->OwnMaterial();
    }
}

}  // namespace tarvello
