#pragma once

#include <limits>

#include "sprites/Picture.h"

namespace tarvello::tools {

/// Packs pictures into as few atlases as it can. Makes a sheet file: a text that lists atlases and their sprites, an
/// empty line, then the PNG files of the atlases' bands one after another. A picture of more than `mostShared` pixels
/// gets an atlas to itself, which costs the game nothing until it is drawn.
Recipe SpriteSheet(const Recipes& pictures, int mostShared = std::numeric_limits<int>::max());

/// One sheet file that keeps the atlases of `sheets` apart.
Recipe JoinedSheets(const Recipes& sheets);

}  // namespace tarvello::tools
