#pragma once

#include <array>
#include <memory>
#include <vector>

#include "client/animation/AnimationModes.h"
#include "client/animation/AtlasSprite.h"
#include "platform/object/Ref.h"
#include "platform/scene/Component.h"

namespace tarvello {

class SpriteRenderer;

/// Shows its frames one after the other, from its creation until `Pause`, on the node's sprite renderer. Each mode
/// keeps its own place in them. It can wait for a random while at first, so that like buildings move out of step.
///
///     <SpriteAnimator AnimationFrames="world/bird_1 world/bird_2" FrameRate="12" PlayMode="PingPong"/>
class SpriteAnimator : public Component {
public:
    SpriteAnimator();

    void Describe(Fields& fields) override;
    void SetFrames(std::vector<AtlasSprite> sprites) { AnimationFrames = std::move(sprites); }

    /// Goes on, with one tick at once.
    virtual void Play();
    void Pause() { _isPaused = true; }
    bool IsPaused() const { return _isPaused; }

    std::vector<AtlasSprite> AnimationFrames;
    bool isSharedMaterial = true;
    int FrameRate = 24;
    AnimationsPlayMode PlayMode = AnimationsPlayMode::Loop;
    float LoopPause = 0;
    float PingPongPause = 0;
    bool IsRandomStart = false;
    float RandomTime = 0;

protected:
    void OnCreate() override;

    virtual void AddRender();
    virtual void Tick();
    virtual void Draw(const AtlasSprite& frame);
    IAnimationPlayMode& Strategy() const { return *_modeStrategies.at(static_cast<size_t>(PlayMode)); }

private:
    void OnUpdate() final;

    std::array<std::unique_ptr<IAnimationPlayMode>, 5> _modeStrategies;
    Ref<SpriteRenderer> _renderer;
    bool _isPaused = false;
    bool _hasBegun = false;
    float _currentRandomTime = 0;
};

}  // namespace tarvello
