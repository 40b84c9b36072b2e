#pragma once

#include "platform/values/Enum.h"

namespace tarvello {

// After Linear they come in threes, which `ApplyEase` relies on.
NAMED_ENUM(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InExpo,
           OutExpo, InOutExpo, InBack, OutBack, InOutBack, InElastic, OutElastic, InOutElastic, InBounce, OutBounce,
           InOutBounce);

/// How far a movement has come after a share of its time: exactly 0 at 0 and 1 at 1, but it may overshoot between.
float ApplyEase(Ease ease, float share);

}  // namespace tarvello
