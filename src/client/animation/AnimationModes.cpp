/*
 * Steps a sprite animation through its frames. Update runs the clock and the pause, while each
 * mode's Advance picks the next frame and may call BeginPause; the frame it returns is still
 * shown, and the pause counts from the next tick.
 */
#include "client/animation/AnimationModes.h"

#include <algorithm>

#include "client/animation/SpriteAnimator.h"
#include "platform/reactive/Time.h"

namespace tarvello {

std::optional<int> IAnimationPlayMode::Update(const SpriteAnimator& animator) {
    const int count = static_cast<int>(animator.AnimationFrames.size());
    if (animator.FrameRate <= 0 || count == 0) return std::nullopt;

    if (_pausedTime) {
        *_pausedTime += Time::Delta();
        if (*_pausedTime >= PauseLength(animator)) _pausedTime.reset();
        return std::nullopt;
    }
    // At 10 frames a second and ticks of 0.04 s, three ticks bring the clock to 0.12, and the
    // fourth changes the frame without adding its own time.
    if (_currentTime < 1.0f / static_cast<float>(animator.FrameRate)) {
        _currentTime += Time::Delta();
        return std::nullopt;
    }
    _currentTime = 0;
    _currentFrame = std::min(Advance(_currentFrame, count), count - 1);  // The frames may have become fewer.
    return _currentFrame;
}

float IAnimationPlayMode::PauseLength(const SpriteAnimator& animator) const {
    return animator.PingPongPause;
}

int LoopPauseAnimationMode::Advance(int frame, int count) {
    if (frame + 1 < count) return frame + 1;
    BeginPause();
    return 0;
}

float LoopPauseAnimationMode::PauseLength(const SpriteAnimator& animator) const {
    return animator.LoopPause;
}

// Three frames give 0, 1, 2, 2, 1, 0, 0, 1: at an end only the direction changes, and the same
// frame is returned.
int PingPongAnimationMode::Advance(int frame, int count) {
    if (_isForwardPlay && frame + 1 < count) return frame + 1;
    if (!_isForwardPlay && frame > 0) return frame - 1;

    _isForwardPlay = !_isForwardPlay;
    OnTurn(_isForwardPlay ? AnimationEventType::AnimationStart : AnimationEventType::AnimationEnd);
    return frame;
}

void PingPongPauseAnimationMode::OnTurn(AnimationEventType end) {
    AnimationEventAction(end);
    if (end == AnimationEventType::AnimationStart) BeginPause();
}

}  // namespace tarvello
