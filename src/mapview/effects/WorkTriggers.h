#pragma once

#include "platform/animation/Animator.h"

namespace tarvello {

/// Sends a building's animator, if it has one, to work or to rest.
inline void SetWorking(Animator* animator, bool isWorking) {
    if (!animator) return;
    animator->ResetTrigger(isWorking ? "Idle" : "Work");
    animator->SetTrigger(isWorking ? "Work" : "Idle");
}

}  // namespace tarvello
