#pragma once

#include "pipeline/Kitchen.h"

namespace tarvello::tools {

/// Everything that the game's data folder is to hold, given a content folder.
Recipes ContentMenu(const Path& content);

}  // namespace tarvello::tools
