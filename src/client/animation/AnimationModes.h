#pragma once

#include <optional>

#include "platform/object/Callback.h"
#include "platform/values/Enum.h"

namespace tarvello {

class SpriteAnimator;

NAMED_ENUM(AnimationsPlayMode, Loop, PingPong, LoopPause, PingPongPause, PingPongDoublePause);
enum class AnimationEventType { AnimationStart, AnimationEnd };

/// The order of an animator's frames, and the clock that they share. Time beyond a frame's is dropped.
class IAnimationPlayMode {
public:
    virtual ~IAnimationPlayMode() = default;

    /// One tick; the index of the frame to show, when it is time for the next.
    std::optional<int> Update(const SpriteAnimator& animator);
    int GetFrame() const { return _currentFrame; }

    /// Only `PingPongPause` has events.
    Callback<AnimationEventType> AnimationEventAction;

protected:
    /// Gives the frame that follows `frame`, of `count`.
    virtual int Advance(int frame, int count) = 0;
    virtual float PauseLength(const SpriteAnimator& animator) const;
    void BeginPause() { _pausedTime = 0; }

private:
    int _currentFrame = 0;
    float _currentTime = 0;
    std::optional<float> _pausedTime;
};

class LoopAnimationMode final : public IAnimationPlayMode {
    int Advance(int frame, int count) override { return (frame + 1) % count; }
};

/// Rests on the first frame.
class LoopPauseAnimationMode final : public IAnimationPlayMode {
    int Advance(int frame, int count) override;
    float PauseLength(const SpriteAnimator& animator) const override;
};

/// There and back, showing each end twice.
class PingPongAnimationMode : public IAnimationPlayMode {
    int Advance(int frame, int count) final;
    virtual void OnTurn(AnimationEventType) {}

    bool _isForwardPlay = true;
};

/// Reports both ends, and rests on the first frame.
class PingPongPauseAnimationMode final : public PingPongAnimationMode {
    void OnTurn(AnimationEventType end) override;
};

/// Rests at both ends.
class PingPondTwoPauseAnimationMode final : public PingPongAnimationMode {
    void OnTurn(AnimationEventType) override { BeginPause(); }
};

}  // namespace tarvello
