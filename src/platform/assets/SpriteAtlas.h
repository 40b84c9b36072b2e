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

    /// Another picture of the screen begins. What neither it nor the last one has shown may lose its place to a new
    /// sprite, and gets another when it is drawn again.
    void CountPicture() { ++_pictures; }
    int PictureCount() const { return _pictures; }

private:
    struct Slot;

    Slot FindRoom(Vec2i size);

    /// Makes room where the page is free or has been out of sight for longest, and gives the corner. Nothing when what
    /// is seen leaves none.
    std::optional<Vec2i> ClearUnseenBlock(const Texture& page, Vec2i size);

    /// What the last picture showed is probably about to be drawn again.
    bool IsUnseen(int lastUse) const { return lastUse < _pictures - 1; }
    void ForgetIf(const std::function<bool(const Slot&)>& condition);

    int _pictures = 0;
    int _patches = 0;
    std::vector<std::shared_ptr<Texture>> _pages;
    std::map<std::string, Slot> _slotsByHash;
};

}  // namespace tarvello
