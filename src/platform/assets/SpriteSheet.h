#pragma once

#include <map>
#include <string_view>

#include "platform/assets/Sprite.h"

namespace tarvello {

/// The sprites of one sheet file (see docs/content.md). An atlas is decoded when one of its sprites is first asked
/// for. Damage is thrown as an error that names the sheet.
class SpriteSheet {
public:
    SpriteSheet(std::string name, std::string_view file);

    /// Null when the sheet has no such sprite.
    SpriteRef Find(std::string_view name);

    /// In alphabetical order.
    std::vector<std::string> Names() const;

private:
    struct Atlas {
        std::string Encoded;
        TextureRef Decoded;
    };

    struct Entry {
        std::shared_ptr<Sprite> Described;  ///< Gets its texture before it is first handed out.
        size_t AtlasIndex = 0;
    };

    void ReadSprite(std::istream& line);
    const TextureRef& TextureOf(Atlas& atlas) const;
    [[noreturn]] void FailDamaged() const;

    std::string _name;
    std::vector<Atlas> _atlases;
    std::map<std::string, Entry, std::less<>> _sprites;
};

}  // namespace tarvello
