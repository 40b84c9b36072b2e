#include "pipeline/ContentMenu.h"

#include "sprites/EmojiIcon.h"
#include "sprites/SpriteSheet.h"
#include "sprites/SvgPicture.h"

namespace tarvello::tools {
namespace {

const Path SystemFonts = "/usr/share/fonts/truetype";
constexpr const char* Fonts[] = {"quicksand/Quicksand-Bold.ttf", "quicksand/Quicksand-Medium.ttf",
                                 "noto/NotoSansArabic-Bold.ttf", "noto/NotoSansArabic-Regular.ttf",
                                 "noto/NotoSans-Bold.ttf",       "noto/NotoSans-Regular.ttf"};

/// Adds the pictures described below `folder`, each named by its place below `root`.
void AddPictures(Pictures& pictures, const Path& root, const Path& folder) {
    for (const Path& file : FilesBelow(folder)) {
        const auto add = [&](const std::string& name, Recipe recipe) {
            const std::string full = file.lexically_relative(root).replace_filename(name);
            if (pictures.emplace(full, std::move(recipe)).second) return;
            throw std::runtime_error(file.string() + ": there is already a sprite " + full);
        };
        if (file.extension() == ".svg") add(file.stem(), SvgPicture(file));
        if (file.extension() == ".icons") {
            for (const Statement& row : ReadScript(file)) add(row.Verb, EmojiIcon(row));
        }
    }
}

void AddBuiltInSprites(Menu& menu, const Path& art) {
    Pictures interface;
    interface.emplace("white", Recipe("white", [] { return Picture{Image({4, 4}, Pixel(255))}.Save(); }));
    AddPictures(interface, art, art / "ui");
    AddPictures(interface, art, art / "icons");
    menu.emplace("sprites/interface.sheet", SpriteSheet(interface));

    Pictures world;
    AddPictures(world, art, art / "world");
    menu.emplace("sprites/world.sheet", SpriteSheet(world));

    for (const Path& file : FilesBelow(art / "textures")) {
        menu.emplace(file.lexically_relative(art).replace_extension(".png"), SvgTexture(file));
    }
}

}  // namespace

Menu ContentMenu(const Path& content) {
    Menu menu;
    for (const char* folder : {"settings", "templates", "terms"}) {
        for (const Path& file : FilesBelow(content / folder)) {
            menu.emplace(file.lexically_relative(content), Recipe::Copy(file));
        }
    }
    for (const Path font : Fonts) menu.emplace("fonts" / font.filename(), Recipe::Copy(SystemFonts / font));
    AddBuiltInSprites(menu, content / "art");
    return menu;
}

}  // namespace tarvello::tools
