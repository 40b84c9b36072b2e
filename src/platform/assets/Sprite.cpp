#include "platform/assets/Sprite.h"

#include "platform/assets/SpriteAtlas.h"
#include "platform/log/Log.h"

namespace tarvello {

// A picture that cannot be read is reported once, and shows nothing.
const AtlasPlace& Sprite::Place() const {
    SpriteAtlas& atlas = SpriteAtlas::Shared();
    if (!Placed || !Placed->Atlas) {
        Placed = nullptr;
        Log::Guarded([&] { Placed = atlas.Add(Name, ReadPicture); });
        if (!Placed)
            Placed = std::make_shared<AtlasPlace>(
                AtlasPlace{std::make_shared<Texture>(Texture{Name, {1, 1}, {0, 0, 0, 0}})});
    }
    Placed->LastUse = atlas.PictureCount();
    return *Placed;
}

}  // namespace tarvello
