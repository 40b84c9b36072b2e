#pragma once

#include "platform/object/Holders.h"
#include "platform/object/Signal.h"

namespace tarvello {

/// Says whether something may be seen. Several may hide it at a time: it goes with the first, and comes back in the
/// frame after the last has let go.
class VisibilitySignal : public Signal<bool> {
public:
    void HideWhile(const OwnedBy& holder);

private:
    using Signal::Dispatch;
    void ShowIfFree();

    Holders _holders;
    Scope _whileHidden;
};

}  // namespace tarvello
