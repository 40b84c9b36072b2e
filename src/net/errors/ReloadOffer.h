#pragma once

#include <string>

#include "platform/inject/Inject.h"
#include "platform/object/Callback.h"
#include "platform/reactive/Routine.h"

namespace tarvello {

class ILocalDataManager;
class IPopupManager;
struct SignalReloadApplication;

/// Tells the player why the game cannot go on, and offers to load it again.
class ReloadOffer final : public Injectable {
public:
    /// The city is no longer the server's, or cannot be shown. A stored answer may be to blame, so none is kept.
    void Show();

    /// Does work without which the game cannot go on.
    Routine ShowIfFailed(Routine work);

    /// `message` is a term, or else a sentence.
    void Show(std::string title, std::string message, Callback<> tryResend = {});

private:
    Inject<ILocalDataManager> jLocalDataManager{this};
    Inject<IPopupManager> jPopupManager{this};
    Inject<SignalReloadApplication> jSignalReloadApplication{this};
};

}  // namespace tarvello
