#pragma once

#include <string>

#include "platform/object/Callback.h"
#include "platform/reactive/Routine.h"

namespace tarvello {

/// Tells the player why the game cannot go on, and offers to load it again.
class IReloadOffer {
public:
    virtual ~IReloadOffer() = default;

    /// The city is no longer the server's, or cannot be shown. A stored answer may be to blame, so none is kept.
    virtual void Show() = 0;

    /// Does work without which the game cannot go on.
    virtual Routine ShowIfFailed(Routine work) = 0;

    /// `message` is a term, or else a sentence.
    virtual void Show(std::string title, std::string message, Callback<> tryResend = {}) = 0;
};

}  // namespace tarvello
