#pragma once

#include "platform/inject/Inject.h"
#include "platform/object/Callback.h"

namespace tarvello {

/// One step of a flow, made anew for each dispatch of its signal, whose arguments it can inject by their types.
/// It is finished at its first `Release`, or when `Execute` returns without having called `Retain`; then the next
/// command of its sequence starts, exactly once. Of a sequence that runs once, a finished command lives on, listeners
/// and all, with its context; any other is freed in the next frame.
class Command : public Injectable {
public:
    virtual void Execute() = 0;

    /// Keeps the sequence waiting until `Release`. Too late once the command is finished.
    virtual void Retain() { _retained = true; }

    /// Finishes the command; the next one runs inside this call.
    virtual void Release() { Finish(); }

    /// Executes the command, and calls `finished` when it is.
    void Run(Callback<> finished);

private:
    /// For what all commands of a kind begin with.
    virtual void BeforeExecute() {}

    void Finish();

    Callback<> _finished;
    bool _retained = false;
};

}  // namespace tarvello
