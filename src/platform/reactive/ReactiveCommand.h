#pragma once

#include "platform/reactive/ReactiveProperty.h"

namespace tarvello {

/// An action that can be barred. A button bound to one is interactable exactly while it is allowed.
template <class... Args>
class ReactiveCommand {
public:
    /// Whether it ran.
    bool Execute(Args... args) const {
        if (!CanExecute.Value()) return false;
        Executed.Dispatch(args...);
        return true;
    }

    ReactiveProperty<bool> CanExecute{true};
    Signal<Args...> Executed;
};

}  // namespace tarvello
