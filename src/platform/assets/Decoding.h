#pragma once

#include <filesystem>
#include <string_view>

#include "platform/assets/AudioClip.h"
#include "platform/assets/Texture.h"

namespace tarvello {

constexpr int LargestTextureSide = 4096;

/// How a picture's file holds its colours. Ordinary files are straight; our sprites are premultiplied.
enum class Alpha { Straight, Premultiplied };

/// The size that a PNG or JPEG file claims. Throws, naming `name`, when it is neither or larger than a texture can be.
Vec2i MeasurePicture(std::string_view name, std::string_view file);

/// Decodes a PNG or JPEG file. Throws, naming `name`, when it is damaged or larger than a texture can be.
std::shared_ptr<Texture> DecodeTexture(std::string name, std::string_view file, Alpha alpha = Alpha::Straight);

/// Measures an Ogg Vorbis file; null when there is none. Throws, naming the sound, when it is damaged.
AudioClipRef ReadAudioClip(const std::filesystem::path& path);

}  // namespace tarvello
