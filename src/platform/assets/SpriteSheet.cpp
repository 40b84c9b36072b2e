#include "platform/assets/SpriteSheet.h"

#include <sstream>

#include <fmt/format.h>

#include "platform/assets/Decoding.h"

namespace tarvello {

SpriteSheet::SpriteSheet(std::string name, std::string_view file) : _name(std::move(name)) {
    const size_t textEnd = file.starts_with('\n') ? 0 : file.find("\n\n");
    if (textEnd == file.npos) FailDamaged();
    std::istringstream text{std::string(file.substr(0, textEnd))};
    std::string_view pictures = file.substr(std::min(textEnd + 2, file.size()));

    TextureRef atlas;
    for (std::string words; std::getline(text, words);) {
        std::istringstream line{words};
        line.imbue(std::locale::classic());
        std::string kind;
        line >> kind;
        if (kind == "atlas") {
            atlas = ReadAtlas(line, pictures);
        } else if (kind == "sprite" && atlas) {
            ReadSprite(line, atlas);
        } else {
            FailDamaged();
        }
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

TextureRef SpriteSheet::ReadAtlas(std::istream& line, std::string_view& pictures) const {
    const auto atlas = std::make_shared<Texture>(Texture{.Name = _name});
    for (size_t bytes = 0; line >> bytes; pictures.remove_prefix(bytes)) {
        if (bytes > pictures.size()) FailDamaged();
        const Vec2i band = MeasurePicture(_name, atlas->Bands.emplace_back(pictures.substr(0, bytes)));
        atlas->Size = {band.x, atlas->Size.y + band.y};
        if (atlas->Size.y > LargestTextureSide) FailDamaged();
    }
    return atlas;
}

void SpriteSheet::ReadSprite(std::istream& line, const TextureRef& atlas) {
    const auto sprite = std::make_shared<Sprite>();
    Rect& region = sprite->Region;
    Vec4& border = sprite->Border;
    line >> sprite->Name >> region.X >> region.Y >> region.Width >> region.Height >> sprite->Pivot.x >>
        sprite->Pivot.y >> sprite->PixelsPerUnit >> border.x >> border.y >> border.z >> border.w;
    if (!line || std::min(region.X, region.Y) < 0) FailDamaged();
    if (std::min({region.Width, region.Height, sprite->PixelsPerUnit}) <= 0) FailDamaged();
    if (glm::any(glm::greaterThan(region.Max(), Vec2{atlas->Size}))) FailDamaged();

    for (Vec2 corner{}; line >> corner.x >> corner.y;) sprite->Outline.push_back(corner);
    sprite->Atlas = atlas;
    _sprites[sprite->Name] = sprite;
}

void SpriteSheet::FailDamaged() const {
    throw std::runtime_error(fmt::format("The sprite sheet {} is damaged", _name));
}

}  // namespace tarvello
