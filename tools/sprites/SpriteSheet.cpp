#include "sprites/SpriteSheet.h"

#include <fmt/format.h>
#include <stb_rect_pack.h>

namespace tarvello::tools {
namespace {

constexpr int LargestSide = 4096;
constexpr int BandHeight = 128;

// Each picture repeats its edge over a margin and starts on a grid, so that no texel of the first two mipmaps mixes
// two pictures. Packing works in cells of that grid.
constexpr int Margin = 4;
constexpr int Grid = 4;

using Slots = std::vector<stbrp_rect>;

/// Whether all slots found a place.
bool Place(Slots& slots, int width, int height) {
    stbrp_context packer;
    std::vector<stbrp_node> nodes(width);
    stbrp_init_target(&packer, width, height, nodes.data(), width);
    return stbrp_pack_rects(&packer, slots.data(), std::ssize(slots)) != 0;
}

glm::ivec2 Extent(const Slots& slots) {
    glm::ivec2 extent{0};
    for (const stbrp_rect& slot : slots) extent = glm::max(extent, {slot.x + slot.w, slot.y + slot.h});
    return extent * Grid;
}

/// Places the slots that fit into one atlas, about square if that is all of them, and takes them out of `waiting`.
Slots FillAtlas(Slots& waiting) {
    constexpr int Largest = LargestSide / Grid;
    int side = 16;
    while (!Place(waiting, side, side) && side < Largest) side = std::min(side + 16, Largest);

    Slots placed;
    std::ranges::copy_if(waiting, std::back_inserter(placed), &stbrp_rect::was_packed);
    std::erase_if(waiting, [](const stbrp_rect& slot) { return slot.was_packed; });
    return placed;
}

std::vector<Slots> FillAtlases(std::vector<Slots> groups) {
    std::vector<Slots> atlases;
    for (Slots& waiting : groups) {
        while (!waiting.empty()) atlases.push_back(FillAtlas(waiting));
    }
    return atlases;
}

void Paste(Image& atlas, const stbrp_rect& slot, const Image& image) {
    for (int y = 0; y < slot.h * Grid; ++y) {
        for (int x = 0; x < slot.w * Grid; ++x) {
            const glm::ivec2 from = glm::clamp(glm::ivec2(x, y) - Margin, glm::ivec2(0), image.Size() - 1);
            atlas.At(slot.x * Grid + x, slot.y * Grid + y) = image.At(from.x, from.y);
        }
    }
}

std::string Describe(const std::string& name, const stbrp_rect& slot, const Picture& picture) {
    const glm::ivec2 size = picture.Pixels.Size();
    const glm::vec4 border = picture.Border;
    std::string line = fmt::format("sprite {} {} {} {} {} {} {} {} {} {} {} {}", name, slot.x * Grid + Margin,
                                   slot.y * Grid + Margin, size.x, size.y, picture.Pivot.x, picture.Pivot.y,
                                   picture.PixelsPerUnit, border.x, border.y, border.z, border.w);
    for (const glm::vec2 corner : picture.Outline) line += fmt::format(" {:.3f} {:.3f}", corner.x, corner.y);
    return line + '\n';
}

Bytes Pack(const Results& saved, int mostShared) {
    std::vector<std::string> names;
    std::vector<Picture> pictures;
    std::vector<Slots> groups(1);  // The first is the shared one.
    for (const auto& [name, bytes] : saved) {
        const glm::ivec2 size = pictures.emplace_back(Picture::Load(bytes)).Pixels.Size() + 2 * Margin;
        if (std::max(size.x, size.y) > LargestSide) throw std::runtime_error(name + " is larger than an atlas");
        if (name.find(' ') != name.npos) throw std::runtime_error("A sprite's name has a space in it: " + name);
        stbrp_rect& slot = (size.x * size.y > mostShared ? groups.emplace_back() : groups.front()).emplace_back();
        slot.id = std::ssize(names);
        slot.w = (size.x + Grid - 1) / Grid;
        slot.h = (size.y + Grid - 1) / Grid;
        names.push_back(name);
    }

    std::string index;
    Bytes atlases;
    for (const Slots& slots : FillAtlases(std::move(groups))) {
        Image atlas(Extent(slots));
        std::string sprites;
        for (const stbrp_rect& slot : slots) {
            Paste(atlas, slot, pictures[slot.id].Pixels);
            sprites += Describe(names[slot.id], slot, pictures[slot.id]);
        }
        index += "atlas";
        for (int row = 0; row < atlas.Size().y; row += BandHeight) {
            const int height = std::min(BandHeight, atlas.Size().y - row);
            const Bytes band = atlas.Cropped({0, row}, {atlas.Size().x, height}).ToPremultipliedPng();
            index += fmt::format(" {}", band.size());
            atlases += band;
        }
        index += '\n' + sprites;
    }
    return index + '\n' + atlases;
}

Bytes Join(const Results& sheets) {
    std::string index;
    Bytes atlases;
    for (const auto& [name, sheet] : sheets) {
        const size_t emptyLine = sheet.find("\n\n") + 1;
        index += sheet.substr(0, emptyLine);
        atlases += sheet.substr(emptyLine + 1);
    }
    return index + '\n' + atlases;
}

}  // namespace

Recipe SpriteSheet(const Recipes& pictures, int mostShared) {
    return {fmt::format("sheet {}", mostShared), pictures,
            [=](const Results& saved) { return Pack(saved, mostShared); }};
}

Recipe JoinedSheets(const Recipes& sheets) {
    return {"joined sheets", sheets, Join};
}

}  // namespace tarvello::tools
