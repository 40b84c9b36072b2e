#pragma once

#include "client/animation/SpriteAnimator.h"

namespace tarvello {

class CustomSpriteRender;

/// An animator that draws its frames as meshes.
class CustomRenderSpriteAnimator : public SpriteAnimator {
protected:
    void AddRender() override;
    void Draw(const AtlasSprite& frame) override;
    CustomSpriteRender& Render();

private:
    Ref<CustomSpriteRender> _render;
};

/// Also takes its frames' materials, and can wait for a random while, so that like buildings move out of step.
class CustomRenderSpriteMeshAnimator : public CustomRenderSpriteAnimator {
public:
    void Describe(Fields& fields) override;

    /// Shows the first frame at once.
    void Play() override;

    /// That of the current mode.
    Callback<AnimationEventType>& AnimationEventAction() { return Strategy().AnimationEventAction; }

    bool IsRandomStart = false;
    float RandomTime = 0;

protected:
    void OnCreate() override;
    void Tick() override;
    void Draw(const AtlasSprite& frame) override;

private:
    float _currentRandomTime = 0;
    bool _isSetFirstSprite = false;
};

}  // namespace tarvello
