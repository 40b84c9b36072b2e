#pragma once

#include "platform/assets/Sprite.h"
#include "platform/reactive/Async.h"

namespace tarvello {

class IHttpClient;

/// Fetches a PNG or JPEG picture as a sprite whose pivot is its bottom left corner. When that fails it logs a warning
/// and answers null.
Async<SpriteRef> DownloadSprite(const OwnedBy& owner, IHttpClient& http, const std::string& url);

}  // namespace tarvello
