#include "platform/assets/SpriteAtlas.h"

#include <algorithm>
#include <array>
#include <cstring>

#include <stb_rect_pack.h>

#include "platform/assets/Decoding.h"
#include "platform/values/Hashes.h"

namespace tarvello {
namespace {

/// 21 MB with its mipmaps. The HUD, the landscape and a young town fit on one.
constexpr Vec2i PageSize{2048, 2048};

/// Anything larger is a landmark or illustrates one screen, and would only crowd out what is worth batching.
constexpr int LargestSharedPixels = 512 * 512;

// Each picture repeats its edge over a margin and starts on a grid, so that no texel of the first two mipmaps mixes
// two pictures. Packing works in cells of that grid.
constexpr int Margin = 4;
constexpr int Grid = 4;

Texture WithMargin(const Texture& picture, Vec2i size) {
    Texture padded{picture.Name, size, std::vector<uint8_t>(4 * size.x * size.y)};
    uint8_t* target = padded.Pixels.data();
    for (int y = 0; y < size.y; ++y) {
        const uint8_t* row = &picture.Pixels[4 * picture.Size.x * std::clamp(y - Margin, 0, picture.Size.y - 1)];
        for (int x = 0; x < size.x; ++x, target += 4) {
            std::memcpy(target, row + 4 * std::clamp(x - Margin, 0, picture.Size.x - 1), 4);
        }
    }
    return padded;
}

}  // namespace

struct SpriteAtlas::Page {
    Page() { stbrp_init_target(&Packer, PageSize.x / Grid, PageSize.y / Grid, Nodes.data(), Nodes.size()); }

    std::optional<Vec2i> Reserve(Vec2i size) {
        stbrp_rect slot{.w = size.x / Grid, .h = size.y / Grid};
        if (!stbrp_pack_rects(&Packer, &slot, 1)) return std::nullopt;
        return Vec2i{slot.x, slot.y} * Grid;
    }

    std::shared_ptr<Texture> Atlas = std::make_shared<Texture>(Texture{"sprites", PageSize});
    std::array<stbrp_node, PageSize.x / Grid> Nodes{};
    stbrp_context Packer{};
};

SpriteAtlas& SpriteAtlas::Shared() {
    static SpriteAtlas atlas;
    return atlas;
}

SpriteAtlas::SpriteAtlas() = default;
SpriteAtlas::~SpriteAtlas() = default;

AtlasPlace SpriteAtlas::Add(const std::string& name, const std::function<std::string()>& read) {
    const std::string file = read();
    const std::string hash = Md5Hex(file);
    if (const auto known = _placesByHash.find(hash); known != _placesByHash.end()) return known->second;

    const Vec2i size = MeasurePicture(name, file);
    const Vec2i slot = (size + 2 * Margin + Grid - 1) / Grid * Grid;
    const auto [atlas, corner] = Reserve(slot);
    atlas->Patches.push_back(
        {corner, [name, read, slot] { return WithMargin(*DecodeTexture(name, read(), Alpha::Premultiplied), slot); }});

    const Vec2 whole{atlas->Size};
    const Rect uv = Rect::Between(Vec2{corner + Margin} / whole, Vec2{corner + Margin + size} / whole);
    return _placesByHash[hash] = {atlas, uv};
}

std::pair<std::shared_ptr<Texture>, Vec2i> SpriteAtlas::Reserve(Vec2i size) {
    if (size.x * size.y > LargestSharedPixels || glm::any(glm::greaterThan(size, PageSize))) {
        return {std::make_shared<Texture>(Texture{"sprite", size}), {}};
    }
    for (const auto& page : _pages) {
        if (const auto corner = page->Reserve(size)) return {page->Atlas, *corner};
    }
    Page& page = *_pages.emplace_back(std::make_unique<Page>());
    return {page.Atlas, *page.Reserve(size)};
}

}  // namespace tarvello
