/*
 * Rasterises glyphs on first request, packs them into a shared texture page and remembers where
 * they are. Get calls Store, which asks Reserve for a place; a full page makes Reserve start an
 * empty one, dropping the remembered images.
 */
#include "platform/text/GlyphAtlas.h"

#include <stb_rect_pack.h>

namespace tarvello {
namespace {

constexpr int FirstSide = 1024;
constexpr int LargestSide = 2048;

// The clear pixel around each glyph lets its edge fade out when it is drawn off the pixel grid.
constexpr int Margin = 1;

}  // namespace

struct GlyphAtlas::Packer {
    // With as many nodes as the page is wide, the packer need not round widths. The context points
    // into itself and into Nodes, so a Packer must not be moved.
    explicit Packer(int side) : Nodes(side) { stbrp_init_target(&Context, side, side, Nodes.data(), side); }

    stbrp_context Context;
    std::vector<stbrp_node> Nodes;
};

GlyphAtlas& GlyphAtlas::Shared() {
    static GlyphAtlas atlas;
    return atlas;
}

GlyphAtlas::GlyphAtlas() {
    StartPage(FirstSide);
}

GlyphAtlas::~GlyphAtlas() = default;

GlyphImage GlyphAtlas::Get(const Font& font, const GlyphLook& look) {
    const std::pair key{&font, look};
    if (const auto found = _images.find(key); found != _images.end()) return found->second;

    const GlyphImage image = Store(font.Rasterise(look));
    // Added after Store, which may start a new page and clear this map.
    _images.emplace(key, image);
    return image;
}

void GlyphAtlas::StartPage(int side) {
    _page = std::make_shared<Texture>(Texture{"glyphs", {side, side}, std::vector<uint8_t>(side * side)});
    _page->HasMipmaps = false;
    _page->IsCoverage = true;
    _packer = std::make_unique<Packer>(side);
    _images.clear();
}

Vec2i GlyphAtlas::Reserve(Vec2i size) {
    stbrp_rect place{.w = size.x, .h = size.y};
    if (stbrp_pack_rects(&_packer->Context, &place, 1)) return {place.x, place.y};
    StartPage(LargestSide);
    // Store admits no side above 1024, so the second attempt fits the empty 2048 page and the
    // recursion ends.
    return Reserve(size);
}

GlyphImage GlyphAtlas::Store(const GlyphBitmap& bitmap) {
    const Vec2i size = bitmap.Size + 2 * Margin;
    if (bitmap.Coverage.empty() || size.x > FirstSide || size.y > FirstSide) return {};

    // Must precede any use of _page below, since it may replace the page.
    const Vec2i place = Reserve(size);
    for (int row = 0; row < bitmap.Size.y; ++row) {
        std::copy_n(&bitmap.Coverage[row * bitmap.Size.x], bitmap.Size.x,
                    &_page->Pixels[(place.y + Margin + row) * _page->Size.x + place.x + Margin]);
    }
    ++_page->Revision;

    // The margin is part of the image: a 10 by 12 bitmap with its top left at (1, 9) gets bounds
    // from (0, -4) to (12, 10).
    const Vec2 bottomLeft = bitmap.TopLeft - Vec2i{Margin, bitmap.Size.y + Margin};
    const Vec2 pageSize = _page->Size;
    return {Rect::Between(bottomLeft, bottomLeft + Vec2{size}),
            Rect::Between(Vec2{place} / pageSize, Vec2{place + size} / pageSize)};
}

}  // namespace tarvello
