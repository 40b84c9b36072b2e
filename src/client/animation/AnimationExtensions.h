#pragma once

#include "platform/animation/Animator.h"
#include "platform/reactive/Routine.h"

namespace tarvello::AnimationExtensions {

/// Calls back once the animation has stopped or gone, in the next frame at the earliest.
inline Routine WhilePlaying(Ref<Animator> animation, Callback<> callback) {
    do {
        co_await NextFrame();
    } while (animation && animation->IsPlaying());
    callback();
}

}  // namespace tarvello::AnimationExtensions
