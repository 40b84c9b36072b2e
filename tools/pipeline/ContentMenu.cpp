/*
 * Gathers the recipes for the data folder, keyed by the path each result gets there. The shared
 * parts are read first, because models in the built-in art and in the bundles are built from them.
 * Both take the same way: AddPictures names the pictures found in a folder, SpriteSheet turns them
 * into entries, and Bundle packs those.
 */
#include "pipeline/ContentMenu.h"

#include "models/ModelPictures.h"
#include "pipeline/Bundles.h"
#include "sounds/SoundFiles.h"
#include "sprites/EmojiIcon.h"
#include "sprites/SpriteSheet.h"
#include "sprites/SvgPicture.h"

namespace tarvello::tools {
namespace {

const std::string Platform = "StandaloneLinux64";
const Path SystemFonts = "/usr/share/fonts/truetype";
constexpr const char* Fonts[] = {"quicksand/Quicksand-Bold.ttf", "quicksand/Quicksand-Medium.ttf",
                                 "noto/NotoSansArabic-Bold.ttf", "noto/NotoSansArabic-Regular.ttf",
                                 "noto/NotoSans-Bold.ttf",       "noto/NotoSans-Regular.ttf"};

PartLibrary ReadParts(const Path& folder) {
    PartLibrary parts;
    for (const Path& file : FilesBelow(folder)) {
        // What Learn hands back it could not use, so any such statement is an error in a parts
        // file.
        for (const Statement& other : parts.Learn(ReadScript(file))) other.Fail("expected a part or a colour");
    }
    return parts;
}

/// Adds the pictures described below `folder`, each named by its place below `root`.
void AddPictures(Recipes& pictures, const Path& root, const Path& folder, const PartLibrary& parts) {
    for (const Path& file : FilesBelow(folder)) {
        const auto add = [&](const std::string& name, Recipe recipe) {
            // The describing file's own name is dropped: a row `coin` in art/ui/shop/a.icons
            // becomes ui/shop/coin. Files of one folder therefore share their names, and coin.svg
            // beside it would clash.
            const std::string full = file.lexically_relative(root).replace_filename(name);
            if (pictures.emplace(full, std::move(recipe)).second) return;
            throw std::runtime_error(file.string() + ": there is already a sprite " + full);
        };
        if (file.extension() == ".svg") add(file.stem(), SvgPicture(file));
        if (file.extension() == ".icons") {
            for (const Statement& row : ReadScript(file)) add(row.Verb, EmojiIcon(row));
        }
        if (file.extension() == ".models") {
            // ModelPictures takes its library by value, so what one file adds to it does not reach
            // the next.
            for (auto& [name, recipe] : ModelPictures(file, parts)) add(name, std::move(recipe));
        }
    }
}

/// `buildings` can also be placed in the screens' pictures.
void AddBuiltInArt(Recipes& menu, const Path& art, const PartLibrary& parts, const Path& buildings) {
    // A copy, so that only the pictures in `ui` can use the buildings; the other folders get
    // `parts` without them.
    PartLibrary town = parts;
    for (const Path& file : FilesBelow(buildings)) {
        if (file.extension() == ".models") town.LearnModels(ReadScript(file));
    }

    Recipes pictures;
    // Cannot clash with a drawn picture, as those names all begin with their folder.
    pictures.emplace("white", Recipe("white", [] { return Picture{Image({4, 4}, Pixel(255))}.Save(); }));
    AddPictures(pictures, art, art / "ui", town);
    for (const char* folder : {"icons", "characters", "world"}) AddPictures(pictures, art, art / folder, parts);
    menu.emplace("sprites.zip", Bundle(SpriteSheet(pictures)));

    // Textures stay files of their own, outside the sheet: textures/wood.svg is delivered as
    // textures/wood.png.
    for (const Path& file : FilesBelow(art / "textures")) {
        menu.emplace(file.lexically_relative(art).replace_extension(".png"), SvgTexture(file));
    }
}

Recipe FolderBundle(const Path& folder, const PartLibrary& parts) {
    Recipes pictures;
    AddPictures(pictures, folder, folder, parts);
    Recipes entries = SpriteSheet(pictures);
    for (const Path& file : FilesBelow(folder)) {
        if (file.extension() != ".json" && file.extension() != ".xml") continue;
        entries.emplace("documents" / file.lexically_relative(folder), Recipe::Copy(file));
    }
    return Bundle(entries);
}

void AddBundles(Recipes& menu, const Path& folder, const PartLibrary& parts) {
    Recipes bundles;
    for (const Path& file : FilesBelow(folder)) {
        // The first step of the path names the bundle: shop/maps/a.json belongs to `shop`. Later
        // files of the same folder find it already there, and a folder without files gets no
        // bundle.
        const Path name = *file.lexically_relative(folder).begin();
        if (!bundles.contains(name)) bundles.emplace(name, FolderBundle(folder / name, parts));
    }
    // The manifest's recipe is built before it is added, so it does not list itself. It is named
    // after the platform, like the folder that holds the bundles.
    bundles.emplace(Platform, ManifestBundle(bundles));
    for (const auto& [name, bundle] : bundles) menu.emplace(Path("streaming/AssetBundles") / Platform / name, bundle);
}

}  // namespace

Recipes ContentMenu(const Path& content) {
    Recipes menu;
    for (const char* folder : {"pages", "settings", "shaders", "templates", "terms"}) {
        for (const Path& file : FilesBelow(content / folder)) {
            menu.emplace(file.lexically_relative(content), Recipe::Copy(file));
        }
    }
    // Only the file name is kept, so two fonts of the same name from different folders would
    // collide.
    for (const Path font : Fonts) menu.emplace("fonts" / font.filename(), Recipe::Copy(SystemFonts / font));

    for (const auto& [path, sound] : SoundFiles(content / "sounds")) menu.emplace("sounds/" + path, sound);

    const PartLibrary parts = ReadParts(content / "art/parts");
    // The buildings serve twice: here their models are lent to the screens' pictures, and
    // AddBundles packs the same folder as a bundle.
    AddBuiltInArt(menu, content / "art", parts, content / "bundles/buildings_configs");
    AddBundles(menu, content / "bundles", parts);
    return menu;
}

}  // namespace tarvello::tools
