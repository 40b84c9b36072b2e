#pragma once

#include <map>

#include "platform/assets/Sprite.h"

namespace tarvello {

/// The pictures that are being drawn, packed into few textures in the order of their first use. So memory goes only to
/// art that the player sees, and what is seen together is mostly drawn in one call.
class SpriteAtlas {
public:
    static SpriteAtlas& Shared();

    SpriteAtlas();
    ~SpriteAtlas();

    /// `read` gives a PNG file, now and whenever a renderer wants it. The same file gets the same place, so that a
    /// reload adds nothing. Throws, naming `name`, when it is no picture.
    std::shared_ptr<const AtlasPlace> Add(const std::string& name, const std::function<std::string()>& read);

    /// Another picture of the screen begins. When there is no room, what the last few have not shown loses its place,
    /// and gets a new one when it is drawn again.
    void CountPicture() { ++_pictures; }
    int PictureCount() const { return _pictures; }

private:
    class Page;
    struct Slot;

    Slot FindRoom(Vec2i size);
    std::optional<Slot> TryPages(Vec2i size);
    void ForgetUnseen(bool large);

    int _pictures = 0;
    int _patches = 0;
    std::vector<std::unique_ptr<Page>> _pages;
    std::map<std::string, Slot> _slotsByHash;
};

}  // namespace tarvello
