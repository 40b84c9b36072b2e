/*
 * Decodes, transforms and encodes pictures whose colours are already multiplied by their alpha.
 * FromPng does the multiplying once, and the other methods rely on it: resizing does not let the
 * colour of clear pixels bleed in, and Draw needs no division by alpha. A colour must therefore
 * not exceed its pixel's alpha.
 */
#include "sprites/Image.h"

#include <stb_image.h>
#include <stb_image_resize.h>
#include <stb_image_write.h>

namespace tarvello::tools {

Image Image::FromPng(std::string_view png) {
    glm::ivec2 size{};
    const auto* bytes = reinterpret_cast<const stbi_uc*>(png.data());
    stbi_uc* decoded = stbi_load_from_memory(bytes, std::ssize(png), &size.x, &size.y, nullptr, 4);
    if (!decoded) throw std::runtime_error("Not a PNG picture");

    Image image(size);
    const stbi_uc* straight = decoded;
    for (Pixel& pixel : image._pixels) {
        const int alpha = straight[3];
        // Adding 127 before the division rounds to the nearest value.
        pixel = Pixel((glm::ivec3(straight[0], straight[1], straight[2]) * alpha + 127) / 255, alpha);
        straight += 4;
    }
    stbi_image_free(decoded);
    return image;
}

Bytes Image::ToPremultipliedPng() const {
    Bytes png;
    const auto append = [](void* to, void* bytes, int size) {
        static_cast<Bytes*>(to)->append(static_cast<char*>(bytes), size);
    };
    if (!stbi_write_png_to_func(append, &png, _size.x, _size.y, 4, Data(), 0)) {
        throw std::runtime_error("Cannot encode a picture");
    }
    return png;
}

std::pair<glm::ivec2, glm::ivec2> Image::VisibleBounds() const {
    // `high` lies one past the last visible pixel, so a lone pixel at (3, 5) gives a size of (1,
    // 1). If nothing is visible, the size is 0 and the corner is the image's size.
    glm::ivec2 low = _size, high{0};
    for (int y = 0; y < _size.y; ++y) {
        for (int x = 0; x < _size.x; ++x) {
            if (At(x, y).a == 0) continue;
            low = glm::min(low, {x, y});
            high = glm::max(high, {x + 1, y + 1});
        }
    }
    return {low, glm::max(high - low, 0)};
}

Image Image::Cropped(glm::ivec2 corner, glm::ivec2 size) const {
    Image part(size);
    part.Draw(*this, -corner);
    return part;
}

Image Image::Resized(glm::ivec2 size) const {
    Image result(size);
    stbir_resize_uint8(&Data()->r, _size.x, _size.y, 0, &result.Data()->r, size.x, size.y, 0, 4);
    for (Pixel& pixel : result._pixels) pixel = glm::min(pixel, Pixel(pixel.a));  // The filter overshoots at edges.
    return result;
}

Image Image::Squared(int side) const {
    const auto [corner, extent] = VisibleBounds();
    // A margin of 5 % and a pixel: 100 by 60 visible pixels get a square of 106, with 3 clear
    // columns to the left and 23 rows above. The extra pixel also keeps the square from being
    // empty.
    const int around = std::max(extent.x, extent.y) * 105 / 100 + 1;
    return Cropped(corner - (around - extent) / 2, glm::ivec2(around)).Resized(glm::ivec2(side));
}

Image Image::Sharpened() const {
    constexpr int Softness = 7;
    // The neighbours are read from the unchanged original, and the outermost pixels, which lack
    // some, stay as they are.
    Image result = *this;
    for (int y = 1; y < _size.y - 1; ++y) {
        for (int x = 1; x < _size.x - 1; ++x) {
            const glm::ivec4 pixel = At(x, y);
            const glm::ivec4 around = glm::ivec4(At(x - 1, y)) + glm::ivec4(At(x + 1, y)) + glm::ivec4(At(x, y - 1)) +
                                      glm::ivec4(At(x, y + 1));
            // The sum reaches this limit only if all five pixels are fully opaque.
            if (pixel.a + around.a < 5 * 255) continue;  // An edge would get a dark line.
            // A pixel of 100 among neighbours of 86 gains (400 - 344) / 7 = 8; an even area stays
            // as it is.
            result.At(x, y) = glm::clamp(pixel + (4 * pixel - around) / Softness, 0, 255);
        }
    }
    return result;
}

void Image::Draw(const Image& other, glm::ivec2 corner) {
    // Clips to both images: with a corner at -3, drawing starts at 0 and reads `other` from 3.
    const glm::ivec2 low = glm::max(corner, 0), high = glm::min(corner + other._size, _size);
    for (int y = low.y; y < high.y; ++y) {
        for (int x = low.x; x < high.x; ++x) {
            const glm::ivec4 over = other.At(x - corner.x, y - corner.y);
            At(x, y) = over + (glm::ivec4(At(x, y)) * (255 - over.a) + 127) / 255;
        }
    }
}

}  // namespace tarvello::tools
