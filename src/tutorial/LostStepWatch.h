#pragma once

#include <set>
#include <string>

#include "platform/inject/Inject.h"
#include "platform/object/Callback.h"

namespace tarvello {

class Input;
class Node;
class TutorialAction;
class TutorialViewBase;
struct SignalOnBeginTouch;

/// Lets no step keep a player who can't go on. A stray touch may close the panel that the step points at, or open one
/// over it: then it is lost within two seconds. Whatever else is wrong, the player touches the screen again and again,
/// and is shown nothing new: then it is stuck. Either way it starts anew, until nothing helps but to let him go.
///
/// Only seconds in which he touches the screen count. So hasty touches count as one, and whoever thinks for long, or
/// leaves the game open, has all the time in the world.
class LostStepWatch final : public Injectable {
public:
    /// In such seconds.
    struct Patience {
        int WithoutNews = 20;  ///< So long the player may be shown nothing new; then the step starts anew.
        int InVain = 0;        ///< So long he may get no further than ever before; then he is let go instead.
    };

    /// True when this is a new start of the same step. The runner stops the watch, or starts it anew, before it drops
    /// the step.
    bool Start(const TutorialViewBase& step, Patience patience, Callback<> startAnew, Callback<> letGo);
    void Stop() { _watching.Reset(); }

    /// The player is getting on, though the step doesn't show it.
    void CountAsNews() { _secondsWithoutNews = 0; }

private:
    using Sight = std::pair<const TutorialAction*, const Node*>;

    void CountTouches(const TutorialViewBase& step);

    Inject<Input> jInput{this};
    Inject<SignalOnBeginTouch> jSignalOnBeginTouch{this};

    Scope _watching;
    bool _wasTouched = false;
    bool _wasLost = false;

    // Of this start.
    std::set<Sight> _seen;
    int _secondsWithoutNews = 0;

    // Of all its starts.
    std::string _stepName;
    size_t _furthest = 0;
    int _secondsInVain = 0;
};

}  // namespace tarvello
