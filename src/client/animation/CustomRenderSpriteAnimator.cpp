/*
 * Passes the animator's frames on to a CustomSpriteRender of the same node, which Render creates
 * on first use if AddRender has not run yet.
 */
#include "client/animation/CustomRenderSpriteAnimator.h"

#include "client/animation/CustomSpriteRender.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(CustomRenderSpriteAnimator, CustomRenderSpriteMeshAnimator);

void CustomRenderSpriteAnimator::AddRender() {
    _render = GetNode().GetOrAdd<CustomSpriteRender>();
    _render->isSharedMaterial = isSharedMaterial;
}

void CustomRenderSpriteAnimator::Draw(const AtlasSprite& frame) {
    Render().SetKivoSprite(frame);
}

CustomSpriteRender& CustomRenderSpriteAnimator::Render() {
    if (!_render) AddRender();
    return *_render;
}

void CustomRenderSpriteMeshAnimator::Play() {
    if (!AnimationFrames.empty()) Draw(AnimationFrames.front());
    CustomRenderSpriteAnimator::Play();
}

void CustomRenderSpriteMeshAnimator::Draw(const AtlasSprite& frame) {
    // Set before the base draws, as the render applies its material while showing. A frame without
    // one keeps the material of an earlier frame.
    if (frame.Material) Render().CustomMaterial = frame.Material;
    CustomRenderSpriteAnimator::Draw(frame);
}

}  // namespace tarvello
