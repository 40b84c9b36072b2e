#pragma once

#include "client/animation/AtlasSprite.h"
#include "platform/object/Ref.h"
#include "platform/scene/Component.h"

namespace tarvello {

class MeshRenderer;

/// Shows a picture as a tight mesh, on the node's mesh renderer. It changes no material that others share.
class CustomSpriteRender final : public Component {
public:
    void Describe(Fields& fields) override;

    const SpriteRef& GetSprite() const { return _sprite; }
    void SetSprite(SpriteRef sprite);
    const AtlasSprite& KivoSprite() const { return _kivoSprite; }
    void SetKivoSprite(const AtlasSprite& sprite);

    bool isSharedMaterial = true;
    MaterialRef CustomMaterial;

private:
    void OnCreate() override;
    void Show(const AtlasSprite& picture);

    SpriteRef _sprite;
    AtlasSprite _kivoSprite;
    Ref<MeshRenderer> _renderer;
};

}  // namespace tarvello
