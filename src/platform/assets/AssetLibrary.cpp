/*
 * Turns names into shared sprites, textures and clips read from one folder, and lists or reads its
 * plain files. An asset lookup tries what is cached, then the disk, and stores only what it found,
 * so a missing asset is looked for again at the next call. The `Get...` methods and `ReadFile` put
 * the matching `Find...` through one helper that turns nothing into an error.
 */
#include "platform/assets/AssetLibrary.h"

#include <algorithm>

#include <fmt/format.h>

#include "platform/assets/Decoding.h"
#include "platform/assets/ZipFile.h"
#include "platform/storage/Files.h"

namespace tarvello {
namespace {

namespace fs = std::filesystem;

constexpr std::string_view ClipExtension = ".ogg";

template <class Asset>
Asset Required(Asset asset, std::string_view kind, std::string_view name) {
    if (!asset) throw std::runtime_error(fmt::format("There is no {} \"{}\"", kind, name));
    return asset;
}

}  // namespace

AssetLibrary::AssetLibrary(fs::path folder) : _folder(std::move(folder)) {}

AssetLibrary& AssetLibrary::BuiltIn() {
    static AssetLibrary library(Files::ExecutableFolder() / "data");
    return library;
}

SpriteRef AssetLibrary::FindSprite(std::string_view name) {
    if (!_sprites) {
        const fs::path path = _folder / "sprites.zip";
        if (!fs::exists(path)) return nullptr;
        const auto archive = std::make_shared<ZipFile>(path.string(), path);
        _sprites.emplace(archive, archive->Read(SpriteSheet::Index));
    }
    return _sprites->Find(name);
}

SpriteRef AssetLibrary::GetSprite(std::string_view name) {
    return Required(FindSprite(name), "sprite", name);
}

TextureRef AssetLibrary::FindTexture(std::string_view name) {
    if (const auto loaded = _textures.find(name); loaded != _textures.end()) return loaded->second;
    const fs::path path = _folder / fmt::format("textures/{}.png", name);
    // Captures copies, because the patch below may run this again after the call has returned.
    const auto decode = [path, name = std::string(name)] {
        return DecodeTexture(name, Files::Read(path).value_or(""));
    };
    if (!fs::exists(path)) return nullptr;

    // From here on, only the renderer keeps its pixels.
    const std::shared_ptr<Texture> texture = decode();
    // A fresh vector frees the memory, which `clear()` would keep as capacity.
    texture->Pixels = std::vector<uint8_t>();
    texture->Patches[1] = {{}, [decode] { return *decode(); }};
    texture->Repeats = true;
    return _textures[texture->Name] = texture;
}

TextureRef AssetLibrary::GetTexture(std::string_view name) {
    return Required(FindTexture(name), "texture", name);
}

AudioClipRef AssetLibrary::FindClip(std::string_view path) {
    if (const auto loaded = _clips.find(path); loaded != _clips.end()) return loaded->second;
    const AudioClipRef clip = ReadAudioClip(_folder / fmt::format("{}{}", path, ClipExtension));
    return clip ? _clips[std::string(path)] = clip : nullptr;
}

std::vector<AudioClipRef> AssetLibrary::ClipsIn(std::string_view folder) {
    std::vector<AudioClipRef> clips;
    for (const std::string& path : FilesIn(folder)) {
        if (!path.ends_with(ClipExtension)) continue;
        // `FindClip` appends the extension itself, so "sounds/music/a.ogg" goes in as
        // "sounds/music/a", the same key that a direct lookup uses.
        clips.push_back(Required(FindClip(path.substr(0, path.size() - ClipExtension.size())), "sound", path));
    }
    return clips;
}

std::optional<std::string> AssetLibrary::FindFile(std::string_view path) const {
    return Files::Read(_folder / path);
}

std::string AssetLibrary::ReadFile(std::string_view path) const {
    // Only absence throws: an empty file is a present value and comes back as an empty text.
    return *Required(FindFile(path), "file", (_folder / path).string());
}

std::vector<std::string> AssetLibrary::FilesIn(std::string_view folder) const {
    std::vector<std::string> paths;
    std::error_code missing;
    // The error code covers only the opening of the folder: a missing one gives an empty list,
    // while an error further down still throws.
    for (const auto& entry : fs::recursive_directory_iterator(_folder / folder, missing)) {
        if (entry.is_regular_file()) paths.push_back(entry.path().lexically_relative(_folder));
    }
    // The file system gives entries in no set order.
    std::ranges::sort(paths);
    return paths;
}

}  // namespace tarvello
