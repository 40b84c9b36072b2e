#pragma once

#include "platform/object/Callback.h"

namespace tarvello {

class TutorialViewBase;

/// A stray touch may close the panel that a step points at, or open one over it. This notices within two seconds.
class LostStepWatch {
public:
    /// The runner stops it, or starts it anew, before it drops the step.
    void Start(const TutorialViewBase& step, Callback<> onLost);
    void Stop() { _watching.Reset(); }

private:
    Scope _watching;
    bool _wasLost = false;
};

}  // namespace tarvello
