#pragma once

#include "platform/values/Enum.h"

namespace tarvello {

/// The parameter with which `BankView` is opened. One that the bank has nothing for shows the coins.
NAMED_ENUM(BankTabType, Default, Soft, Hard, Gems);

}  // namespace tarvello
