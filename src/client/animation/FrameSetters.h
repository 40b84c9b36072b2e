#pragma once

#include "client/animation/CustomRenderSpriteAnimator.h"
#include "core/framework/Views.h"

// Templates may name an animator's frames or a renderer's sprite through these, but they resolve no names: frames are
// given to the animator itself.
namespace tarvello {

class CustomSpriteRender;

class SpriteMeshAnimatorPatternSetter final : public AViewMediator {
public:
    void Describe(Fields& fields) override;
    void SetFrames();
    void SetFramesAndPlay();

private:
    void OnRegister() override { SetFrames(); }

    std::string _pattern = "Secretary_1-120_.{0:D4}";
    int _startFrame = 1;
    int _endFrame = 120;
    Ref<CustomRenderSpriteMeshAnimator> _target;
};

class SpriteMeshAnimatorSetter final : public View {
public:
    void Describe(Fields& fields) override;

    std::vector<std::string> FrameNames;
    Ref<CustomRenderSpriteMeshAnimator> TargetAnimator;
    bool isSetedAnimations = false;

private:
    void PostConstruct() override { isSetedAnimations |= static_cast<bool>(TargetAnimator); }
};

class SpriteRenderSetter final : public View {
public:
    void Describe(Fields& fields) override;

    Ref<CustomSpriteRender> TargetRender;
    std::string SpriteName;
};

}  // namespace tarvello
