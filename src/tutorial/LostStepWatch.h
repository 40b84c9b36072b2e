#pragma once

#include <set>
#include <utility>

#include "platform/inject/Inject.h"
#include "platform/object/Callback.h"

namespace tarvello {

class Node;
class TutorialAction;
class TutorialViewBase;
struct SignalOnBeginTouch;

/// Lets no step keep a player who can't go on. A stray touch may close the panel that the step points at, or open one
/// over it: then it is lost within two seconds. Whatever else is wrong, the player touches the screen again and again,
/// and is shown nothing new: then it is stuck. Neither his touches nor the time alone tell that from a clumsy or a slow
/// player.
class LostStepWatch final : public Injectable {
public:
    /// The runner stops it, or starts it anew, before it drops the step.
    void Start(const TutorialViewBase& step, Callback<> onLost, Callback<> onStuck);
    void Stop() { _watching.Reset(); }

private:
    using Sight = std::pair<const TutorialAction*, const Node*>;

    bool IsStuck(const TutorialViewBase& step);

    Inject<SignalOnBeginTouch> jSignalOnBeginTouch{this};

    Scope _watching;
    bool _wasLost = false;
    std::set<Sight> _seen;
    double _lastNews = 0;
    int _touchesSince = 0;
};

}  // namespace tarvello
