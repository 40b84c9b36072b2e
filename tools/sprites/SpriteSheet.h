#pragma once

#include "sprites/Picture.h"

namespace tarvello::tools {

/// Packs pictures into as few atlases as it can. Makes a sheet file: a text that lists atlases and their sprites, an
/// empty line, then the PNG files of the atlases' bands one after another.
Recipe SpriteSheet(const Recipes& pictures);

/// One sheet file that keeps the atlases of `sheets` apart.
Recipe JoinedSheets(const Recipes& sheets);

}  // namespace tarvello::tools
