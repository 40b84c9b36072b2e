#pragma once

#include "base/Recipe.h"

namespace tarvello::tools {

/// The files "effects/NAME.ogg" and "music/NAME.ogg" that the descriptions in a folder ask for.
Recipes SoundFiles(const Path& folder);

}  // namespace tarvello::tools
