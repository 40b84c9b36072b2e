#pragma once

#include "platform/values/Enum.h"

namespace tarvello {

/// The parameter with which `BankView` is opened. Coins are all that it sells.
NAMED_ENUM(BankTabType, Default, Soft);

}  // namespace tarvello
