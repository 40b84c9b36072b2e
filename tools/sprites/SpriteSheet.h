#pragma once

#include "sprites/Picture.h"

namespace tarvello::tools {

/// The entries of an archive that holds these pictures: a PNG file for each, and the text that describes them all.
Recipes SpriteSheet(const Recipes& pictures);

}  // namespace tarvello::tools
