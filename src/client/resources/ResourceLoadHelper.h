#pragma once

#include "platform/assets/SpriteDownload.h"

namespace tarvello {

/// Fetches one picture from an address. A failure is logged, and changes nothing here.
class ResourceLoadHelper final : public Owner {
public:
    ResourceLoadHelper& LoadImage(IHttpClient& http, const std::string& address) {
        DownloadSprite(this, http, address).Then(this, &ResourceLoadHelper::Receive);
        return *this;
    }

    bool Loaded = false;
    SpriteRef LoadedSprite;
    Callback<const SpriteRef&> OnComplete;

private:
    void Receive(const SpriteRef& sprite) {
        if (!sprite) return;
        LoadedSprite = sprite;
        Loaded = true;
        OnComplete(sprite);
    }
};

}  // namespace tarvello
