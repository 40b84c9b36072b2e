#pragma once

#include "platform/inject/Inject.h"
#include "platform/object/Callback.h"
#include "platform/reactive/Routine.h"

namespace tarvello {

class IConstructionController;
class IHintTutorial;
class IPopupManager;
class IUIManager;
struct UIFilter;

/// What opens by itself would close the panel that the player is busy with, and with it lose a placed building, a drawn
/// road, the stake of a burger game, a prize, a hint or a celebration that has only begun. So it waits here.
class PlayersHands final : public Injectable {
public:
    bool AreFree() const;

    /// At once if they are free now.
    void WhenFree(Callback<> then);

    /// Once they are free, and no panel or popup has been open for a second: one often leads to another.
    void WhenEmpty(Callback<> then);

private:
    bool AreEmpty() const;
    Routine CallWhenFree(Callback<> then);
    Routine CallWhenEmpty(Callback<> then);

    Inject<IConstructionController> jConstructionController{this};
    Inject<IHintTutorial> jHintTutorial{this};
    Inject<IPopupManager> jPopupManager{this};
    Inject<IUIManager> jUIManager{this};
    Inject<UIFilter> jUIFilter{this};
};

}  // namespace tarvello
