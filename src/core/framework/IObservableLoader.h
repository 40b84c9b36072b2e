#pragma once

#include "platform/inject/Inject.h"
#include "platform/reactive/Async.h"

namespace tarvello {

/// One piece of the start-up's loading, made for one use. It reports no failure: after one it never completes, and the
/// player reloads.
class IObservableLoader : public Injectable {
public:
    /// Starts the work at once.
    virtual Async<> GetObservableExecute() = 0;

protected:
    Async<> _done;
};

}  // namespace tarvello
