#pragma once

#include <map>

#include "base/Recipe.h"
#include "sprites/Image.h"

namespace tarvello::tools {

constexpr int IconSize = 128;
constexpr float IconPixelsPerUnit = 2;

/// A sprite with its pixels. The fields are those of the game's `Sprite`.
struct Picture {
    Image Pixels;
    glm::vec2 Pivot{0.5f};
    float PixelsPerUnit = 1;
    glm::vec4 Border{0};
    std::vector<glm::vec2> Outline;

    /// As a recipe's result.
    Bytes Save() const;
    static Picture Load(std::string_view saved);
};

}  // namespace tarvello::tools
