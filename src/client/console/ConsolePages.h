#pragma once

#include <memory>
#include <vector>

#include "platform/console/ConsoleCommand.h"

namespace tarvello {

class DebugConsoleCommands;

/// The entries of the game's console, in their order. They must not outlast the service.
std::vector<std::unique_ptr<ConsoleCommand>> MakeConsolePages(DebugConsoleCommands& service);

}  // namespace tarvello
