#pragma once

#include "base/PartLibrary.h"
#include "sprites/Picture.h"

namespace tarvello::tools {

/// The pictures that a file of models describes, with the library's parts and its own.
std::vector<std::pair<std::string, Recipe>> ModelPictures(const Path& file, PartLibrary library);

}  // namespace tarvello::tools
