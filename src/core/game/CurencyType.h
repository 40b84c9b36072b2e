#pragma once

#include "platform/values/Enum.h"

namespace tarvello {

/// `Coins` are the soft currency and `Bucks` the hard one.
NAMED_ENUM(CurencyType, Unknown, Coins, KivoGems, Bucks, Gold);

}  // namespace tarvello
