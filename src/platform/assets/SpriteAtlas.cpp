#include "platform/assets/SpriteAtlas.h"

#include <algorithm>
#include <array>
#include <bitset>
#include <cstring>

#include "platform/assets/Decoding.h"
#include "platform/values/Hashes.h"

namespace tarvello {
namespace {

/// 21 MB with its mipmaps. The HUD, the landscape and most of what a screen shows of a town fit on it.
constexpr int FirstPageSide = 2048;

/// For the rest, in steps of 5 MB.
constexpr int PageSide = 1024;

/// In which a page's room is counted.
constexpr int Cell = 8;

/// In pictures of the screen. When there is no room, what has blinked off may as well be read again.
constexpr int LongUnseen = 10;

/// Anything larger is a landmark or illustrates one screen, and would only crowd out what is worth batching.
constexpr int LargestSharedPixels = 512 * 512;

// Each picture repeats its edge over a margin and starts on a grid, so that no texel of the first two mipmaps mixes
// two pictures.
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

/// A texture for many pictures, each of which takes a block of cells.
class SpriteAtlas::Page {
public:
    explicit Page(int side) : Atlas(std::make_shared<Texture>(Texture{"sprites", Vec2i{side}})), _taken(side / Cell) {
        // What lies beyond the side is never free.
        for (Row& row : _taken) row = ~Row{} << side / Cell;
    }

    /// The corner of the first free block, in pixels.
    std::optional<Vec2i> Take(Vec2i size) {
        const Vec2i cells = (size + Cell - 1) / Cell;
        for (int y = 0; y + cells.y <= std::ssize(_taken); ++y) {
            Row starts;
            for (const Row& row : std::span{_taken}.subspan(y, cells.y)) starts |= row;
            starts.flip();
            // Leaves the cells with `width` free ones from there on.
            for (int width = 1, step; width < cells.x; width += step) {
                step = std::min(width, cells.x - width);
                starts &= starts >> step;
            }
            if (starts.none()) continue;

            const Vec2i corner{static_cast<int>(starts._Find_first()), y};
            Mark(corner, cells, true);
            return corner * Cell;
        }
        return std::nullopt;
    }

    void GiveBack(Vec2i corner, Vec2i size) { Mark(corner / Cell, (size + Cell - 1) / Cell, false); }

    const std::shared_ptr<Texture> Atlas;

private:
    using Row = std::bitset<FirstPageSide / Cell>;

    void Mark(Vec2i corner, Vec2i cells, bool taken) {
        for (Row& row : std::span{_taken}.subspan(corner.y, cells.y)) {
            for (int x = corner.x; x < corner.x + cells.x; ++x) row[x] = taken;
        }
    }

    std::vector<Row> _taken;
};

struct SpriteAtlas::Slot {
    std::shared_ptr<Texture> Atlas;
    Page* Home = nullptr;  // Null for a picture with a texture of its own.
    Vec2i Corner{};
    Vec2i Size{};
    int Patch = 0;
    std::shared_ptr<AtlasPlace> Place;
};

SpriteAtlas& SpriteAtlas::Shared() {
    static SpriteAtlas atlas;
    return atlas;
}

SpriteAtlas::SpriteAtlas() = default;
SpriteAtlas::~SpriteAtlas() = default;

std::shared_ptr<const AtlasPlace> SpriteAtlas::Add(const std::string& name, const std::function<std::string()>& read) {
    const std::string file = read();
    const std::string hash = Md5Hex(file);
    if (const auto known = _slotsByHash.find(hash); known != _slotsByHash.end()) return known->second.Place;

    const Vec2i size = MeasurePicture(name, file);
    const Vec2i padded = (size + 2 * Margin + Grid - 1) / Grid * Grid;
    Slot slot = FindRoom(padded);
    slot.Patch = ++_patches;
    slot.Atlas->Patches[slot.Patch] = {
        slot.Corner,
        [name, read, padded] { return WithMargin(*DecodeTexture(name, read(), Alpha::Premultiplied), padded); }};

    const Vec2 whole{slot.Atlas->Size};
    const Rect uv = Rect::Between(Vec2{slot.Corner + Margin} / whole, Vec2{slot.Corner + Margin + size} / whole);
    slot.Place = std::make_shared<AtlasPlace>(slot.Atlas, uv, _pictures);
    return _slotsByHash.emplace(hash, std::move(slot)).first->second.Place;
}

SpriteAtlas::Slot SpriteAtlas::FindRoom(Vec2i size) {
    const bool isLarge = size.x * size.y > LargestSharedPixels || glm::any(glm::greaterThan(size, Vec2i{PageSide}));
    std::optional<Slot> slot = isLarge ? std::nullopt : TryPages(size);
    if (slot) return *slot;

    ForgetUnseen(isLarge);
    if (isLarge) return {.Atlas = std::make_shared<Texture>(Texture{"sprite", size})};
    slot = TryPages(size);
    if (slot) return *slot;

    _pages.push_back(std::make_unique<Page>(_pages.empty() ? FirstPageSide : PageSide));
    return *TryPages(size);
}

std::optional<SpriteAtlas::Slot> SpriteAtlas::TryPages(Vec2i size) {
    for (const auto& page : _pages) {
        if (const auto corner = page->Take(size)) {
            return Slot{.Atlas = page->Atlas, .Home = page.get(), .Corner = *corner, .Size = size};
        }
    }
    return std::nullopt;
}

void SpriteAtlas::ForgetUnseen(bool large) {
    std::erase_if(_slotsByHash, [&](const auto& entry) {
        const Slot& slot = entry.second;
        if (large == (slot.Home != nullptr) || _pictures - slot.Place->LastUse < LongUnseen) return false;
        slot.Place->Atlas = nullptr;
        slot.Atlas->Patches.erase(slot.Patch);
        if (slot.Home) slot.Home->GiveBack(slot.Corner, slot.Size);
        return true;
    });
    std::erase_if(_pages, [](const auto& page) { return page->Atlas->Patches.empty(); });
}

}  // namespace tarvello
