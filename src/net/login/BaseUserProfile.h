/*
 * Holds plain data without behaviour, and links a profile to those of its friends.
 */
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "platform/assets/Texture.h"

namespace tarvello {

/// A person on a social network.
struct BaseUserProfile {
    std::string userName;
    std::string id;
    bool isFriend = false;
    TextureRef image;
    std::string Gender;
    int BirthYear = 0;
    std::string Hometown;
    // Owning pointers: two profiles that list each other keep each other alive.
    std::vector<std::shared_ptr<BaseUserProfile>> friends;
    bool authenticated = false;
    bool underage = false;
};

}  // namespace tarvello
