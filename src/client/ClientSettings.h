#pragma once

#include "platform/values/Enum.h"

namespace tarvello {

NAMED_ENUM(InputControllerType, Mouse, Touch);

/// How this copy of the game is worked.
struct ClientSettings {
    void Describe(auto& fields) { fields("InputController", InputController)("DebugConsole", DebugConsole); }

    InputControllerType InputController = InputControllerType::Mouse;
    bool DebugConsole = false;  ///< Set by the start option `--console`.
};

}  // namespace tarvello
