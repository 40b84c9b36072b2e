#include "sprites/EmojiIcon.h"

#include <fmt/format.h>
#include <unistd.h>

namespace tarvello::tools {
namespace {

/// The emoji in the middle of a square that it just fits into.
Image DrawEmoji(const Statement& row, const std::string& emoji, int size) {
    // pango-view picks the format by the name of the file, so it cannot print the picture.
    const Path file = std::filesystem::temp_directory_path() / fmt::format("tarvello-emoji-{}.png", gettid());
    RunProgram({"env", "LC_ALL=C.UTF-8", "pango-view", "--no-display", "--font=Noto Color Emoji 109px", "--margin=8",
                "--background=transparent", "--text=" + emoji, "--output=" + file.string()});
    const Image drawn = Image::FromPng(ReadFile(file));
    std::filesystem::remove(file);

    const int width = drawn.VisibleBounds().second.x;
    if (width == 0 || width > 140) row.Fail(emoji + " is not one emoji of the font");
    return drawn.Squared(size);
}

Picture Draw(const Statement& row) {
    const int size = static_cast<int>(row.Number("size", IconSize));
    Picture picture{.Pixels = DrawEmoji(row, row.Word(0), size), .PixelsPerUnit = IconPixelsPerUnit};
    if (row.Has("badge")) picture.Pixels.Draw(DrawEmoji(row, row.Option("badge"), size / 2), glm::ivec2(size / 2));
    return picture;
}

}  // namespace

Recipe EmojiIcon(const Statement& row) {
    row.AllowOnly("badge size");
    return {"emoji " + row.Text(), [row] { return Draw(row).Save(); }};
}

}  // namespace tarvello::tools
