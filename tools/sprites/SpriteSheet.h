#pragma once

#include "sprites/Picture.h"

namespace tarvello::tools {

/// Packs pictures into as few atlases as it can. Makes a sheet file: a text that lists atlases and their sprites, an
/// empty line, then the atlases' PNG files one after another.
Recipe SpriteSheet(const Recipes& pictures);

}  // namespace tarvello::tools
