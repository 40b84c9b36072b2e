#include "platform/assets/SpriteAtlas.h"

#include <algorithm>
#include <cstring>
#include <limits>

#include "platform/assets/Decoding.h"
#include "platform/values/Hashes.h"

namespace tarvello {
namespace {

/// 21 MB with its mipmaps. The HUD, the landscape and most of what a screen shows of a town fit on it.
constexpr Vec2i FirstPageSize{2048, 2048};

/// For the rest, in steps of 3 MB.
constexpr Vec2i PageSize{1024, 512};

/// In which a page's room is counted.
constexpr int Cell = 16;

/// Small pictures gather at a page's end, where they leave no gaps among the large ones.
constexpr int TallestSmall = 100;

constexpr int NeverUsed = std::numeric_limits<int>::min();

/// Anything larger is a landmark or illustrates one screen, and would only crowd out what is worth batching.
constexpr int LargestSharedPixels = 448 * 448;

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

struct SpriteAtlas::Slot {
    std::shared_ptr<Texture> Atlas;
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
    const Vec2i size = MeasurePicture(name, file);
    const Vec2i padded = (size + 2 * Margin + Grid - 1) / Grid * Grid;
    const auto unpack = [name, read, padded] {
        return WithMargin(*DecodeTexture(name, read(), Alpha::Premultiplied), padded);
    };
    if (const auto known = _slotsByHash.find(hash); known != _slotsByHash.end()) {
        // From now on it is read from the newer file, so that the one before a reload can be closed.
        known->second.Atlas->Patches.at(known->second.Patch).Unpack = unpack;
        return known->second.Place;
    }

    Slot slot = FindRoom(padded);
    slot.Patch = ++_patches;
    slot.Atlas->Patches[slot.Patch] = {slot.Corner, unpack};

    const Vec2 whole{slot.Atlas->Size};
    const Rect uv = Rect::Between(Vec2{slot.Corner + Margin} / whole, Vec2{slot.Corner + Margin + size} / whole);
    slot.Place = std::make_shared<AtlasPlace>(AtlasPlace{slot.Atlas, uv, _pictures});
    return _slotsByHash.emplace(hash, std::move(slot)).first->second.Place;
}

SpriteAtlas::Slot SpriteAtlas::FindRoom(Vec2i size) {
    const bool isLarge = size.x * size.y > LargestSharedPixels || glm::any(glm::greaterThan(size, PageSize));
    for (const auto& page : _pages) {
        const std::optional<Vec2i> corner = isLarge ? std::nullopt : ClearUnseenBlock(*page, size);
        if (corner) return {page, *corner, size};
    }

    // Before it takes more memory, it gives back the textures of which nothing is seen.
    std::map<const Texture*, int> lastUses;
    for (const auto& [hash, slot] : _slotsByHash) {
        int& lastUse = lastUses[slot.Atlas.get()];
        lastUse = std::max(lastUse, slot.Place->LastUse);
    }
    ForgetIf([&](const Slot& slot) { return IsUnseen(lastUses.at(slot.Atlas.get())); });
    std::erase_if(_pages, [](const auto& page) { return page->Patches.empty(); });

    if (isLarge) return {std::make_shared<Texture>(Texture{"sprite", size}), {}, size};
    const Vec2i pageSize = _pages.empty() ? FirstPageSize : PageSize;
    return {_pages.emplace_back(std::make_shared<Texture>(Texture{"sprites", pageSize})), {}, size};
}

std::optional<Vec2i> SpriteAtlas::ClearUnseenBlock(const Texture& page, Vec2i size) {
    const Vec2i pageCells = page.Size / Cell;
    const Vec2i cells = (size + Cell - 1) / Cell;

    std::vector<int> lastUses(pageCells.x * pageCells.y, NeverUsed);
    for (const auto& [hash, slot] : _slotsByHash) {
        if (slot.Atlas.get() != &page) continue;
        const Vec2i first = slot.Corner / Cell, end = (slot.Corner + slot.Size + Cell - 1) / Cell;
        for (int y = first.y; y < end.y; ++y)
            std::fill_n(&lastUses[y * pageCells.x + first.x], end.x - first.x, slot.Place->LastUse);
    }

    // Afterwards each cell has the last use of the whole block that begins with it.
    const auto widen = [&](int length, int stride) {
        for (int width = 1, step; width < length; width += step) {
            step = std::min(width, length - width);
            for (size_t at = 0; at + step * stride < lastUses.size(); ++at)
                lastUses[at] = std::max(lastUses[at], lastUses[at + step * stride]);
        }
    };
    widen(cells.x, 1);
    widen(cells.y, pageCells.x);

    const bool isSmall = size.y <= TallestSmall;
    Vec2i best{};
    const auto lastUseAt = [&](Vec2i cell) { return lastUses[cell.y * pageCells.x + cell.x]; };
    for (int y = 0; y + cells.y <= pageCells.y; ++y) {
        for (int x = 0; x + cells.x <= pageCells.x; ++x) {
            if (lastUseAt({x, y}) < lastUseAt(best) + isSmall) best = {x, y};
        }
    }
    if (!IsUnseen(lastUseAt(best))) return std::nullopt;

    const Vec2i corner = best * Cell;
    ForgetIf([&](const Slot& slot) {
        return slot.Atlas.get() == &page && glm::all(glm::lessThan(slot.Corner, corner + size)) &&
               glm::all(glm::lessThan(corner, slot.Corner + slot.Size));
    });
    return corner;
}

void SpriteAtlas::ForgetIf(const std::function<bool(const Slot&)>& condition) {
    std::erase_if(_slotsByHash, [&](const auto& entry) {
        const Slot& slot = entry.second;
        if (!condition(slot)) return false;
        slot.Place->Atlas = nullptr;
        slot.Atlas->Patches.erase(slot.Patch);
        return true;
    });
}

}  // namespace tarvello
