#include "platform/assets/SpriteSheet.h"

#include <sstream>

#include <fmt/format.h>

#include "platform/assets/Decoding.h"

namespace tarvello {

SpriteSheet::SpriteSheet(std::string name, std::string_view file) : _name(std::move(name)) {
    std::vector<size_t> atlasSizes;
    while (true) {
        const size_t end = file.find('\n');
        if (end == file.npos) FailDamaged();
        std::istringstream line{std::string(file.substr(0, end))};
        line.imbue(std::locale::classic());
        file.remove_prefix(end + 1);

        std::string kind;
        if (!(line >> kind)) break;
        if (kind == "atlas" && line >> atlasSizes.emplace_back()) {
            _atlases.emplace_back();
        } else if (kind == "sprite" && !_atlases.empty()) {
            ReadSprite(line);
        } else {
            FailDamaged();
        }
    }

    for (size_t index = 0; index < _atlases.size(); ++index) {
        if (atlasSizes[index] > file.size()) FailDamaged();
        _atlases[index].Encoded = file.substr(0, atlasSizes[index]);
        file.remove_prefix(atlasSizes[index]);
    }
}

SpriteRef SpriteSheet::Find(std::string_view name) {
    const auto found = _sprites.find(name);
    if (found == _sprites.end()) return nullptr;

    const auto& [sprite, atlasIndex] = found->second;
    if (!sprite->Atlas) sprite->Atlas = TextureOf(_atlases[atlasIndex]);
    const Vec2 atlasSize = sprite->Atlas->Size;
    if (glm::any(glm::greaterThan(sprite->Region.Max(), atlasSize))) FailDamaged();
    return sprite;
}

std::vector<std::string> SpriteSheet::Names() const {
    std::vector<std::string> names;
    for (const auto& [name, entry] : _sprites) names.push_back(name);
    return names;
}

void SpriteSheet::ReadSprite(std::istream& line) {
    const auto sprite = std::make_shared<Sprite>();
    Rect& region = sprite->Region;
    Vec4& border = sprite->Border;
    line >> sprite->Name >> region.X >> region.Y >> region.Width >> region.Height >> sprite->Pivot.x >>
        sprite->Pivot.y >> sprite->PixelsPerUnit >> border.x >> border.y >> border.z >> border.w;
    if (!line || std::min(region.X, region.Y) < 0) FailDamaged();
    if (std::min({region.Width, region.Height, sprite->PixelsPerUnit}) <= 0) FailDamaged();

    for (Vec2 corner{}; line >> corner.x >> corner.y;) sprite->Outline.push_back(corner);
    _sprites[sprite->Name] = {sprite, _atlases.size() - 1};
}

const TextureRef& SpriteSheet::TextureOf(Atlas& atlas) const {
    if (!atlas.Decoded) {
        const std::shared_ptr<Texture> texture = DecodeTexture(_name, atlas.Encoded, Alpha::Premultiplied);
        texture->KeepsPixels = false;
        atlas.Decoded = texture;
        std::string().swap(atlas.Encoded);
    }
    return atlas.Decoded;
}

void SpriteSheet::FailDamaged() const {
    throw std::runtime_error(fmt::format("The sprite sheet {} is damaged", _name));
}

}  // namespace tarvello
