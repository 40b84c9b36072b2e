/*
 * Sends a GET request and at once returns an Async that is still open. When the response comes, it
 * is turned into a sprite, or into null after a logged warning, and that completes the Async.
 */
#include "platform/assets/SpriteDownload.h"

#include "platform/assets/Decoding.h"
#include "platform/http/IHttpClient.h"
#include "platform/log/Log.h"

namespace tarvello {
namespace {

SpriteRef ToSprite(const std::string& url, const HttpResponse& response) {
    if (response.IsNetworkError() || response.IsHttpError()) {
        Log::Warning("The picture {} did not arrive: {}", url, response.Error);
        return nullptr;
    }
    try {
        const TextureRef texture = DecodeTexture(url, response.Body);
        // The whole texture is the sprite's place from the start, so it has no ReadPicture.
        return std::make_shared<Sprite>(Sprite{.Name = url,
                                               .PixelSize = texture->Size,
                                               .Pivot = {0, 0},
                                               .Placed = std::make_shared<AtlasPlace>(AtlasPlace{texture})});
    } catch (const std::runtime_error& damage) {
        Log::Warning("{}", damage.what());
        return nullptr;
    }
}

}  // namespace

Async<SpriteRef> DownloadSprite(const OwnedBy& owner, IHttpClient& http, const std::string& url) {
    // The callback completes a copy of this, so copies of an Async must share one state.
    const Async<SpriteRef> result;
    http.Send(HttpRequest::Get(url),
              {owner, [result, url](const HttpResponse& response) { result.Complete(ToSprite(url, response)); }});
    return result;
}

}  // namespace tarvello
