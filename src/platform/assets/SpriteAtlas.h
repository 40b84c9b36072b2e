#pragma once

#include <map>

#include "platform/assets/Sprite.h"

namespace tarvello {

/// The pictures that have been drawn so far, packed into few textures in the order of their first use. So memory goes
/// only to art that the player has seen, and what is seen together is mostly drawn in one call.
class SpriteAtlas {
public:
    static SpriteAtlas& Shared();

    SpriteAtlas();
    ~SpriteAtlas();

    /// `read` gives a PNG file, now and whenever a renderer wants it. The same file always gets the same place, so that
    /// a reload adds nothing. Throws, naming `name`, when it is no picture.
    AtlasPlace Add(const std::string& name, const std::function<std::string()>& read);

private:
    struct Page;

    std::pair<std::shared_ptr<Texture>, Vec2i> Reserve(Vec2i size);

    std::vector<std::unique_ptr<Page>> _pages;
    std::map<std::string, AtlasPlace> _placesByHash;
};

}  // namespace tarvello
