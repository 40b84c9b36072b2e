#pragma once

#include <filesystem>

#include "server/balance/Balance.h"

namespace tarvello::server {

/// Reads the files that content/balance/README.md describes. Throws a `BalanceError` that names the entry at fault.
Balance LoadBalance(const std::filesystem::path& folder);

}  // namespace tarvello::server
