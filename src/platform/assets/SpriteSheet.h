#pragma once

#include <map>
#include <string_view>

#include "platform/assets/Sprite.h"

namespace tarvello {

/// The sprites of one sheet file (see docs/content.md). Damage is thrown as an error that names the sheet.
class SpriteSheet {
public:
    SpriteSheet(std::string name, std::string_view file);

    /// Null when the sheet has no such sprite.
    SpriteRef Find(std::string_view name) const;

    /// In alphabetical order.
    std::vector<std::string> Names() const;

private:
    /// Takes the bands that `line` lists off the front of `pictures`.
    TextureRef ReadAtlas(std::istream& line, std::string_view& pictures) const;
    void ReadSprite(std::istream& line, const TextureRef& atlas);
    [[noreturn]] void FailDamaged() const;

    std::string _name;
    std::map<std::string, SpriteRef, std::less<>> _sprites;
};

}  // namespace tarvello
