/*
 * Parses the text index of an archive into sprites, one to a line, without touching the pictures.
 * Each sprite gets a function that reads its PNG from the archive later, and lookups by name go to
 * a sorted map.
 */
#include "platform/assets/SpriteSheet.h"

#include <sstream>

#include <fmt/format.h>

#include "platform/assets/ZipFile.h"

namespace tarvello {

SpriteSheet::SpriteSheet(const std::shared_ptr<const ZipFile>& archive, const std::string& index) {
    std::istringstream text{index};
    for (std::string words; std::getline(text, words);) {
        std::istringstream line{words};
        // Numbers are written with a decimal point, whatever the global locale says.
        line.imbue(std::locale::classic());
        Sprite sprite;
        Vec4& border = sprite.Border;
        line >> sprite.Name >> sprite.PixelSize.x >> sprite.PixelSize.y >> sprite.Pivot.x >> sprite.Pivot.y >>
            sprite.PixelsPerUnit >> border.x >> border.y >> border.z >> border.w;
        // Ten fields are required, so a blank line counts as damage too.
        if (!line || std::min({sprite.PixelSize.x, sprite.PixelSize.y, sprite.PixelsPerUnit}) <= 0) {
            throw std::runtime_error(fmt::format("The sprites of {} are damaged", archive->Name()));
        }

        for (Vec2 corner{}; line >> corner.x >> corner.y;) sprite.Outline.push_back(corner);
        // The captured pointer keeps the archive open for as long as a sprite lives.
        sprite.ReadPicture = [archive, name = sprite.Name] { return archive->Read("sprites/" + name + ".png"); };
        // A name listed twice keeps its last line.
        _sprites[sprite.Name] = std::make_shared<Sprite>(sprite);
    }
}

SpriteRef SpriteSheet::Find(std::string_view name) const {
    const auto found = _sprites.find(name);
    return found == _sprites.end() ? nullptr : found->second;
}

std::vector<std::string> SpriteSheet::Names() const {
    std::vector<std::string> names;
    for (const auto& [name, sprite] : _sprites) names.push_back(name);
    return names;
}

}  // namespace tarvello
