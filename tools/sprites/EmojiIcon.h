#pragma once

#include "base/Script.h"
#include "sprites/Picture.h"

namespace tarvello::tools {

/// The square icon that a row of an icon table describes: `NAME EMOJI [badge=EMOJI] [size=PIXELS]`.
Recipe EmojiIcon(const Statement& row);

}  // namespace tarvello::tools
