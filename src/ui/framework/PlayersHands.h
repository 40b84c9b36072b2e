#pragma once

#include "platform/inject/Inject.h"
#include "platform/object/Callback.h"
#include "platform/reactive/Routine.h"

namespace tarvello {

class IConstructionController;
class IUIManager;

/// What opens by itself would close the panel that the player is busy with, and with it lose a placed building, a drawn
/// road, the stake of a burger game or a celebration that has only begun. So it waits here.
class PlayersHands final : public Injectable {
public:
    bool AreFree() const;

    /// At once if they are free now.
    void WhenFree(Callback<> then);

private:
    Routine CallWhenFree(Callback<> then);

    Inject<IConstructionController> jConstructionController{this};
    Inject<IUIManager> jUIManager{this};
};

}  // namespace tarvello
