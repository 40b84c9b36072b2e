#include "client/animation/CustomRenderSpriteAnimator.h"

#include "client/animation/CustomSpriteRender.h"
#include "platform/json/Fields.h"
#include "platform/reactive/Random.h"
#include "platform/reactive/Time.h"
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

void CustomRenderSpriteMeshAnimator::Describe(Fields& fields) {
    CustomRenderSpriteAnimator::Describe(fields);
    fields("IsRandomStart", IsRandomStart)("RandomTime", RandomTime);
}

void CustomRenderSpriteMeshAnimator::OnCreate() {
    CustomRenderSpriteAnimator::OnCreate();
    _currentRandomTime = Random::Range(0.0f, RandomTime);
}

void CustomRenderSpriteMeshAnimator::Play() {
    if (!AnimationFrames.empty()) Draw(AnimationFrames.front());
    CustomRenderSpriteAnimator::Play();
}

void CustomRenderSpriteMeshAnimator::Tick() {
    if (IsRandomStart && _currentRandomTime > 0 && _isSetFirstSprite) {
        _currentRandomTime -= Time::Delta();
        return;
    }
    _isSetFirstSprite = true;
    CustomRenderSpriteAnimator::Tick();
}

void CustomRenderSpriteMeshAnimator::Draw(const AtlasSprite& frame) {
    if (frame.Material) Render().CustomMaterial = frame.Material;
    CustomRenderSpriteAnimator::Draw(frame);
}

}  // namespace tarvello
