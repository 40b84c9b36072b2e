#pragma once

#include <exception>

namespace tarvello {

struct DataFolder;

/// Tells the player in a window of its own, and in his language, why the game cannot run. Returns once he has read it.
/// The process ends when he starts the game again instead.
void ShowStartProblem(const std::exception& error, const DataFolder& folder) noexcept;

}  // namespace tarvello
