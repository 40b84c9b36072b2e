/*
 * Runs a command and reports its end; `_finished` is emptied before the call, so a repeated
 * `Release` cannot call it again.
 */
#include "platform/context/Command.h"

namespace tarvello {

void Command::Run(Callback<> finished) {
    _finished = std::move(finished);
    BeforeExecute();
    Execute();
    if (!_retained) Finish();
}

void Command::Finish() {
    std::exchange(_finished, nullptr)();
}

}  // namespace tarvello
