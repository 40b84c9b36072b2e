#pragma once

#include <cstdint>

namespace tarvello {

/// How often this thread has called `new` so far.
int64_t AllocationCount();

}  // namespace tarvello
