#pragma once

#include <string>

#include "platform/values/Enum.h"

namespace tarvello {

NAMED_FLAGS(InputActionType, None = 0, Tap = 1, LongTap = 2, Drag = 4);

/// The kinds of input that the map takes; a tutorial step narrows them.
struct InputState {
    static InputState CreateDefault() {
        return {InputActionType::Tap | InputActionType::LongTap | InputActionType::Drag};
    }

    bool IsAvailableType(InputActionType requested) const { return HasFlag(CurrentState, requested); }
    std::string ToString() const { return "InputState: Active types:" + EnumName(CurrentState); }

    InputActionType CurrentState = InputActionType::None;
};

}  // namespace tarvello
