/*
 * Turns an SVG file into recipes that pair a text, made of a prefix and the file's content, with a
 * function that runs `rsvg-convert`. `SvgPicture` also reads layout attributes from the root
 * element and saves them with the pixels, while `SvgTexture` returns the converter's output as it
 * is.
 */
#include "sprites/SvgPicture.h"

#include <sstream>

#include <fmt/format.h>

namespace tarvello::tools {
namespace {

/// Leaves `values` as they are when the root element has no such attribute.
template <class... Floats>
void ReadAttribute(const Path& file, std::string_view svg, std::string_view name, Floats&... values) {
    // `min` turns a failed search into an empty root, since `substr` throws when given `npos`.
    std::string_view root = svg.substr(std::min(svg.find("<svg"), svg.size()));
    root = root.substr(0, root.find('>'));
    const std::string opening = fmt::format("{}=\"", name);
    const size_t start = root.find(opening);
    if (start == root.npos) return;

    std::istringstream numbers{std::string(root.substr(start + opening.size()))};
    // Numbers are separated by whitespace: "1 2" fills a pivot, "1,2" throws.
    if (!(numbers >> ... >> values)) {
        throw std::runtime_error(fmt::format("{}: {} needs {} numbers", file.string(), name, sizeof...(values)));
    }
}

Picture Draw(const Path& file, std::string_view svg) {
    float scale = 2;
    float unit = 1;
    Picture picture;
    glm::vec4& border = picture.Border;
    ReadAttribute(file, svg, "data-scale", scale);
    ReadAttribute(file, svg, "data-unit", unit);
    ReadAttribute(file, svg, "data-pivot", picture.Pivot.x, picture.Pivot.y);
    ReadAttribute(file, svg, "data-border", border.x, border.y, border.z, border.w);

    // Borders are written in unzoomed units, so 4 becomes 8 pixels at the default scale of 2.
    border *= scale;
    picture.PixelsPerUnit = scale * unit;
    picture.Pixels = Image::FromPng(RunProgram({"rsvg-convert", fmt::format("--zoom={}", scale), file}));
    return picture;
}

}  // namespace

Recipe SvgPicture(const Path& file) {
    const Bytes svg = ReadFile(file);
    // The lambda copies `file` and `svg`, so it can outlive this call.
    return {"svg " + svg, [=] { return Draw(file, svg).Save(); }};
}

Recipe SvgTexture(const Path& file) {
    return {"texture " + ReadFile(file), [file] { return RunProgram({"rsvg-convert", file}); }};
}

}  // namespace tarvello::tools
