#pragma once

#include <string>

#include "platform/object/Signal.h"

namespace tarvello {

// Both are heard only while the settings panel is shown.
struct SignalOnNeedToRenameCity : Signal<const std::string&> {};
struct SignalNeedToChangeLanguage : Signal<const std::string&> {};

/// The server has accepted the new name.
struct OnCityNameChangedOnServerSignal : Signal<> {};

}  // namespace tarvello
