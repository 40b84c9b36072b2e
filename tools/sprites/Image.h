#pragma once

#include <vector>

#include <glm/glm.hpp>
#include <glm/gtc/type_precision.hpp>

#include "base/Files.h"

namespace tarvello::tools {

/// RGBA with premultiplied alpha.
using Pixel = glm::u8vec4;

/// A picture, top row first.
class Image {
public:
    Image() = default;
    explicit Image(glm::ivec2 size, Pixel fill = Pixel{0}) : _size(size), _pixels(size.x * size.y, fill) {}

    /// Reads an ordinary PNG file, whose alpha is straight.
    static Image FromPng(std::string_view png);

    /// Writes the pixels as they are, so that the game need not multiply them again.
    Bytes ToPremultipliedPng() const;

    glm::ivec2 Size() const { return _size; }
    Pixel& At(int x, int y) { return _pixels[y * _size.x + x]; }
    Pixel At(int x, int y) const { return _pixels[y * _size.x + x]; }
    Pixel* Data() { return _pixels.data(); }
    const Pixel* Data() const { return _pixels.data(); }

    /// The lowest corner and the size of what is not wholly clear.
    std::pair<glm::ivec2, glm::ivec2> VisibleBounds() const;

    /// What lies outside this image comes out clear.
    Image Cropped(glm::ivec2 corner, glm::ivec2 size) const;
    Image Resized(glm::ivec2 size) const;

    /// What is visible, as large as it can be in the middle of a square with a clear edge.
    Image Squared(int side) const;

    /// With crisper details, for what is seen magnified.
    Image Sharpened() const;

    /// Lays `other` over this image, with its top left at `corner`.
    void Draw(const Image& other, glm::ivec2 corner);

private:
    glm::ivec2 _size{0};
    std::vector<Pixel> _pixels;
};

}  // namespace tarvello::tools
