#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "platform/math/Vectors.h"

namespace tarvello {

/// A picture in memory. The renderer uploads it when it is first drawn, and again after `Revision` has changed.
struct Texture {
    std::string Name;
    Vec2i Size{};
    std::vector<uint8_t> Pixels;  ///< RGBA with premultiplied alpha, top row first; uv (0, 0) is the top left.
    uint32_t Revision = 0;
    bool Repeats = false;
    bool HasMipmaps = true;  ///< Not worth making for one that changes often and is drawn at its own size.

    /// In place of `Pixels`, for an atlas: PNG files of its rows, top first. They are unpacked one at a time on their
    /// way to the renderer, so an atlas that is never drawn costs next to nothing.
    std::vector<std::string> Bands;

    /// The renderer's copy, which goes with the texture.
    mutable std::shared_ptr<void> Uploaded;
};

using TextureRef = std::shared_ptr<const Texture>;

}  // namespace tarvello
