#pragma once

#include <cstdint>
#include <functional>
#include <map>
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
    bool HasMipmaps = true;   ///< Not worth making for one that changes often and is drawn at its own size.
    bool IsCoverage = false;  ///< `Pixels` has one byte for each: how much white there is.

    /// A part of an atlas, which is unpacked only on its way to the renderer. Its corner and size are multiples of 4.
    struct Patch {
        Vec2i Corner;
        std::function<Texture()> Unpack;
    };

    /// In place of `Pixels`, numbered from 1 in the order in which they lie over each other. More may be added at any
    /// time, without a new `Revision`.
    std::map<int, Patch> Patches;

    /// The renderer's copy, which goes with the texture.
    mutable std::shared_ptr<void> Uploaded;
};

using TextureRef = std::shared_ptr<const Texture>;

}  // namespace tarvello
