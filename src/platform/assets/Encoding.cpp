/*
 * Encodes a texture's four-channel pixels as a PNG in memory, through a callback that appends to a
 * string.
 */
#include "platform/assets/Encoding.h"

#include <stb_image_write.h>

namespace tarvello {

std::string EncodePng(const Texture& picture) {
    std::string file;
    const auto append = [](void* target, void* bytes, int count) {
        static_cast<std::string*>(target)->append(static_cast<const char*>(bytes), count);
    };
    // The last 0 means rows without gaps.
    stbi_write_png_to_func(append, &file, picture.Size.x, picture.Size.y, 4, picture.Pixels.data(), 0);
    return file;
}

}  // namespace tarvello
