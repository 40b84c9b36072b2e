#pragma once

#include "platform/object/Callback.h"
#include "platform/values/Enum.h"

namespace tarvello {

NAMED_ENUM(PointerMode, Invisible, Tap, TapLeft, TapRight, TapBottom, Drag, LongTap);

/// Something that moves when the tutorial's hand points at it, taking turns with the hand.
class IPointerTargetAnimator {
public:
    /// Plays the hand in that mode, and then calls back.
    using HandTurn = Callback<PointerMode, Callback<>>;

    virtual ~IPointerTargetAnimator() = default;

    virtual void PlayItemAnimation(HandTurn handTurn, PointerMode mode) = 0;
    virtual void StopItemAnimation() = 0;
};

}  // namespace tarvello
