#pragma once

#include <filesystem>
#include <map>
#include <optional>

#include "platform/assets/AudioClip.h"
#include "platform/assets/SpriteSheet.h"

namespace tarvello {

/// The assets that come with the game (see docs/content.md). Each is loaded when first asked for and then kept.
/// Paths are relative to the library's folder. `Find...` answers nothing for what is missing, where `Get...` and
/// `Read...` throw an error that names it; damaged files always throw. Main thread only.
class AssetLibrary {
public:
    explicit AssetLibrary(std::filesystem::path folder);

    /// The library of the data folder beside the executable. Its assets never change, so it outlasts a reload.
    static AssetLibrary& BuiltIn();

    const std::filesystem::path& Folder() const { return _folder; }

    /// Where the bundles that come with the game lie.
    std::filesystem::path StreamingFolder() const { return _folder / "streaming"; }

    /// By name: "white", "ui/NAME", "icons/NAME", "world/NAME".
    SpriteRef FindSprite(std::string_view name);
    SpriteRef GetSprite(std::string_view name);

    /// A repeating texture of its own, by its name in textures/.
    TextureRef FindTexture(std::string_view name);
    TextureRef GetTexture(std::string_view name);

    /// By path without the extension: "sounds/effects/click_button".
    AudioClipRef FindClip(std::string_view path);

    /// All clips below a folder such as "sounds/music", in the order of their paths.
    std::vector<AudioClipRef> ClipsIn(std::string_view folder);

    std::optional<std::string> FindFile(std::string_view path) const;
    std::string ReadFile(std::string_view path) const;

    /// The paths of all files below a folder, sorted: "templates/hud/Bar.xml" for "templates".
    std::vector<std::string> FilesIn(std::string_view folder) const;

private:
    std::filesystem::path _folder;
    std::optional<SpriteSheet> _sprites;
    std::map<std::string, TextureRef, std::less<>> _textures;
    std::map<std::string, AudioClipRef, std::less<>> _clips;
};

}  // namespace tarvello
