#pragma once

#include "platform/values/Enum.h"

namespace tarvello {

/// The kinds of device that bundles are made for, by the names and numbers that the server uses.
NAMED_ENUM(RuntimePlatform, OSXEditor = 0, OSXPlayer = 1, WindowsPlayer = 2, WindowsEditor = 7, IPhonePlayer = 8,
           Android = 11, LinuxPlayer = 13);

inline constexpr RuntimePlatform CurrentPlatform = RuntimePlatform::LinuxPlayer;

}  // namespace tarvello
