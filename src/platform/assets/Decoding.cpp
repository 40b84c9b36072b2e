/*
 * Decodes pictures into premultiplied textures of four bytes per pixel, and measures sounds
 * without decoding them. `DecodeTexture` first calls `MeasurePicture`, which reads only the
 * header, so a picture that is too large fails before memory is taken for its pixels.
 */
#include "platform/assets/Decoding.h"

#include <cstring>

#include <fmt/format.h>
#include <stb_image.h>

#include "platform/storage/Files.h"

namespace tarvello {
namespace {

const stbi_uc* BytesOf(std::string_view file) {
    return reinterpret_cast<const stbi_uc*>(file.data());
}

[[noreturn]] void FailPicture(std::string_view name) {
    throw std::runtime_error(fmt::format("The picture {} is damaged or too large", name));
}

void Premultiply(std::vector<uint8_t>& pixels) {
    for (size_t pixel = 0; pixel < pixels.size(); pixel += 4) {
        const int alpha = pixels[pixel + 3];
        for (size_t channel = pixel; channel < pixel + 3; ++channel) {
            // Adding 127 rounds to the nearest: 100 at alpha 130 is 13000 / 255 = 50.98 and
            // becomes 51.
            pixels[channel] = static_cast<uint8_t>((pixels[channel] * alpha + 127) / 255);
        }
    }
}

/// The number that stands `offset` bytes after `mark`; 0 when there is none.
template <class Number>
Number NumberAfter(std::string_view file, size_t mark, size_t offset) {
    Number number = 0;
    // The whole number must lie within the file; `memcpy` is used because it may start at any
    // address, aligned or not.
    if (mark != file.npos && mark + offset + sizeof number <= file.size()) {
        std::memcpy(&number, file.data() + mark + offset, sizeof number);
    }
    return number;
}

}  // namespace

Vec2i MeasurePicture(std::string_view name, std::string_view file) {
    // The signature is checked first, because the library would also accept other formats.
    const bool known = file.starts_with("\x89PNG") || file.starts_with("\xff\xd8");
    Vec2i size{};
    if (!known || !stbi_info_from_memory(BytesOf(file), std::ssize(file), &size.x, &size.y, nullptr)) FailPicture(name);
    if (std::max(size.x, size.y) > LargestTextureSide) FailPicture(name);
    return size;
}

std::shared_ptr<Texture> DecodeTexture(std::string name, std::string_view file, Alpha alpha) {
    Vec2i size = MeasurePicture(name, file);
    const std::unique_ptr<stbi_uc, decltype(&stbi_image_free)> pixels(
        stbi_load_from_memory(BytesOf(file), std::ssize(file), &size.x, &size.y, nullptr, 4), stbi_image_free);
    if (!pixels) FailPicture(name);

    auto texture = std::make_shared<Texture>();
    texture->Name = std::move(name);
    texture->Size = size;
    // At most 4096 * 4096 * 4 = 67108864 bytes, which an `int` holds.
    texture->Pixels.assign(pixels.get(), pixels.get() + size.x * size.y * 4);
    // Premultiplying a second time would darken translucent pixels.
    if (alpha == Alpha::Straight) Premultiply(texture->Pixels);
    return texture;
}

AudioClipRef ReadAudioClip(const std::filesystem::path& path) {
    const auto bytes = Files::Read(path);
    if (!bytes) return nullptr;
    const std::string_view file = *bytes;
    std::string name = path.stem();

    // The first header gives the sample rate, and the last page the number of samples up to its end.
    const auto rate = NumberAfter<int32_t>(file, file.find("\x01vorbis"), 12);
    // Offset 12 skips the mark of 7 bytes, the version of 4 and the channel count of 1; offset 6
    // skips "OggS", a version byte and a flag byte. The length 5 keeps the zero byte in the mark.
    const auto samples = NumberAfter<int64_t>(file, file.rfind(std::string_view("OggS\0", 5)), 6);
    if (rate <= 0 || samples <= 0) throw std::runtime_error(fmt::format("The sound {} is damaged", name));
    const float length = static_cast<float>(samples) / static_cast<float>(rate);
    return std::make_shared<AudioClip>(AudioClip{std::move(name), length, path});
}

}  // namespace tarvello
