#pragma once

#include <map>
#include <string_view>

#include "platform/assets/Sprite.h"

namespace tarvello {

class ZipFile;

/// The sprites of one archive (see docs/content.md), which keep it open. Damage is thrown as an error that names it.
class SpriteSheet {
public:
    /// The entry that lists them.
    static constexpr const char* Index = "sprites/index.txt";

    SpriteSheet(const std::shared_ptr<const ZipFile>& archive, const std::string& index);

    /// Null when the sheet has no such sprite.
    SpriteRef Find(std::string_view name) const;

    /// In alphabetical order.
    std::vector<std::string> Names() const;

private:
    std::map<std::string, SpriteRef, std::less<>> _sprites;
};

}  // namespace tarvello
