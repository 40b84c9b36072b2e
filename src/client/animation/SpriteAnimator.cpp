/*
 * Creation adds the renderer and draws the random delay, then every update ticks unless paused. A
 * tick asks the current mode's strategy for a frame index and draws that frame. Subclasses change
 * the output through AddRender and Draw.
 */
#include "client/animation/SpriteAnimator.h"

#include "platform/json/Fields.h"
#include "platform/reactive/Random.h"
#include "platform/reactive/Time.h"
#include "platform/render/SpriteRenderer.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(SpriteAnimator);

// Strategy uses the value of PlayMode as an index here, so the order must match the enumerators of
// AnimationsPlayMode.
SpriteAnimator::SpriteAnimator()
    : _modeStrategies{std::make_unique<LoopAnimationMode>(), std::make_unique<PingPongAnimationMode>(),
                      std::make_unique<LoopPauseAnimationMode>(), std::make_unique<PingPongPauseAnimationMode>(),
                      std::make_unique<PingPondTwoPauseAnimationMode>()} {}

void SpriteAnimator::Describe(Fields& fields) {
    fields("AnimationFrames", AnimationFrames)("isSharedMaterial", isSharedMaterial)("FrameRate", FrameRate);
    fields("PlayMode", PlayMode)("LoopPause", LoopPause)("PingPongPause", PingPongPause)("IsPaused", _isPaused);
    fields("IsRandomStart", IsRandomStart)("RandomTime", RandomTime);
}

void SpriteAnimator::OnCreate() {
    AddRender();
    if (IsRandomStart) _currentRandomTime = Random::Range(0.0f, RandomTime);
}

void SpriteAnimator::Play() {
    _isPaused = false;
    Tick();
}

void SpriteAnimator::AddRender() {
    _renderer = GetNode().GetOrAdd<SpriteRenderer>();
}

void SpriteAnimator::OnUpdate() {
    if (!_isPaused) Tick();
}

void SpriteAnimator::Tick() {
    // The exchange yields the old value, so the first tick skips the wait and can show a picture.
    // With a delay of 0.05 and ticks of 0.02, the next three only count down and the fifth
    // animates.
    if (std::exchange(_hasBegun, true) && _currentRandomTime > 0) {
        _currentRandomTime -= Time::Delta();
        return;
    }

    // A listener of the mode's events may have changed the frames.
    const std::optional<int> frame = Strategy().Update(*this);
    if (frame && *frame < std::ssize(AnimationFrames)) Draw(AnimationFrames[*frame]);
}

void SpriteAnimator::Draw(const AtlasSprite& frame) {
    if (_renderer) _renderer->SetSprite(frame.Atlas);
}

}  // namespace tarvello
