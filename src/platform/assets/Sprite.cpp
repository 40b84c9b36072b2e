#include "platform/assets/Sprite.h"

#include "platform/assets/SpriteAtlas.h"
#include "platform/log/Log.h"

namespace tarvello {

// A picture that cannot be read is reported once, and shows nothing.
void Sprite::FindPlace() const {
    Log::Guarded([this] { Placed = SpriteAtlas::Shared().Add(Name, ReadPicture); });
    if (!Placed.Atlas) Placed.Atlas = std::make_shared<Texture>(Texture{Name, {1, 1}, {0, 0, 0, 0}});
}

}  // namespace tarvello
