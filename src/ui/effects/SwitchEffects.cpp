/*
 * Holds effects that do their work at once: Play announces the start through the base class, makes
 * the change and stops. Sub-effects that come after the parent are therefore played within the
 * same call, once the change is made.
 */
#include "ui/effects/SwitchEffects.h"

#include "platform/assets/AssetLibrary.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/json/Fields.h"
#include "platform/scene/Scene.h"

namespace tarvello {

REGISTER_COMPONENTS(GameObjectsSetActiveStatesEffect, LoadRawImageFromResourcesEffect);

void GameObjectsSetActiveStatesEffect::Describe(Fields& fields) {
    BaseSpecialEffect::Describe(fields);
    fields("TargetsToActivate", _targetsToActivate)("TargetsToDeactivate", _targetsToDeactivate);
}

void GameObjectsSetActiveStatesEffect::Play() {
    BaseSpecialEffect::Play();
    for (const Ref<Node>& node : _targetsToActivate) node->SetActive(true);
    // Goes second, so a node in both lists ends up inactive.
    for (const Ref<Node>& node : _targetsToDeactivate) node->SetActive(false);
    Stop();
}

void LoadRawImageFromResourcesEffect::Describe(Fields& fields) {
    BaseSpecialEffect::Describe(fields);
    fields("TexturePatch", _texturePatch)("TextureRawImage", _textureRawImage);
}

void LoadRawImageFromResourcesEffect::Play() {
    BaseSpecialEffect::Play();
    auto& assets = GetScene().Service<AssetLibrary>();
    // An empty path clears the image.
    _textureRawImage->SetTexture(_texturePatch.empty() ? nullptr : assets.GetTexture(_texturePatch));
    Stop();
}

void LoadRawImageFromResourcesEffect::OnDisable() {
    // Replaces the base class's handling, so CancelOnDisable has no effect here; Play has already
    // stopped by then.
    if (_textureRawImage) _textureRawImage->SetTexture(nullptr);
}

}  // namespace tarvello
