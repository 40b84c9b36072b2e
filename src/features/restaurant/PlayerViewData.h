#pragma once

#include <string>

#include "platform/assets/Sprite.h"
#include "platform/math/Color.h"

namespace tarvello {

/// How one of the two cooks is shown.
struct PlayerViewData {
    std::string Name;
    std::string ViewedLevel;
    TextureRef PlayerAvatar;
    Color PlayerColor;
};

}  // namespace tarvello
