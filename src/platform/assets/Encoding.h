#pragma once

#include <string>

#include "platform/assets/Texture.h"

namespace tarvello {

/// The PNG file of an opaque picture, such as a screenshot.
std::string EncodePng(const Texture& picture);

}  // namespace tarvello
