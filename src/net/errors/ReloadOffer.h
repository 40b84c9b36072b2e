#pragma once

#include <string>

#include "platform/inject/Inject.h"
#include "platform/object/Callback.h"

namespace tarvello {

class IPopupManager;
struct SignalReloadApplication;

/// Tells the player why the game cannot go on, and offers to load it again.
class ReloadOffer final : public Injectable {
public:
    /// The city is no longer the server's.
    void Show();

    /// `message` is a term, or else a sentence.
    void Show(std::string title, std::string message, Callback<> tryResend = {});

private:
    Inject<IPopupManager> jPopupManager{this};
    Inject<SignalReloadApplication> jSignalReloadApplication{this};
};

}  // namespace tarvello
