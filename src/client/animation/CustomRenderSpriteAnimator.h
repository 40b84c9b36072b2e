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

/// Also takes its frames' materials.
class CustomRenderSpriteMeshAnimator : public CustomRenderSpriteAnimator {
public:
    /// Shows the first frame at once.
    void Play() override;

    /// That of the current mode.
    Callback<AnimationEventType>& AnimationEventAction() { return Strategy().AnimationEventAction; }

protected:
    void Draw(const AtlasSprite& frame) override;
};

}  // namespace tarvello
