/*
 * Makes the recipes for a text index of all sprites and for one PNG per sprite. Both load saved
 * pictures, but the index depends on every picture and a PNG only on its own.
 */
#include "sprites/SpriteSheet.h"

#include <fmt/format.h>

namespace tarvello::tools {
namespace {

Bytes Index(const Results& pictures) {
    std::string lines;
    for (const auto& [name, saved] : pictures) {
        // Spaces separate the fields of a line, so one in a name would shift all that follow.
        if (name.find(' ') != name.npos) throw std::runtime_error("A sprite's name has a space in it: " + name);
        const Picture picture = Picture::Load(saved);
        const glm::ivec2 size = picture.Pixels.Size();
        const glm::vec4 border = picture.Border;
        lines += fmt::format("{} {} {} {} {} {} {} {} {} {}", name, size.x, size.y, picture.Pivot.x, picture.Pivot.y,
                             picture.PixelsPerUnit, border.x, border.y, border.z, border.w);
        // Corners come after the ten fixed fields, as pairs up to the end of the line.
        for (const glm::vec2 corner : picture.Outline) lines += fmt::format(" {:.3f} {:.3f}", corner.x, corner.y);
        lines += '\n';
    }
    return lines;
}

Bytes Png(const Results& one) {
    // SpriteSheet gives this recipe a single picture, so the first result is the one.
    return Picture::Load(one.begin()->second).Pixels.ToPremultipliedPng();
}

}  // namespace

Recipes SpriteSheet(const Recipes& pictures) {
    Recipes entries{{"sprites/index.txt", Recipe("sprite index", pictures, Index)}};
    for (const auto& [name, picture] : pictures) {
        entries.emplace("sprites/" + name + ".png", Recipe("png", {{name, picture}}, Png));
    }
    return entries;
}

}  // namespace tarvello::tools
