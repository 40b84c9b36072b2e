#include "platform/render/ScreenChanges.h"

#include <algorithm>
#include <bit>

#include "platform/render/Material.h"

namespace tarvello {
namespace {

uint64_t Mix(uint64_t hash, uint64_t value) {
    hash = (hash ^ value) * 0x9E3779B97F4A7C15;
    return hash ^ hash >> 32;
}

uint64_t Mix(uint64_t hash, const ScreenVertex& vertex) {
    const auto words = std::bit_cast<std::array<uint32_t, 7>>(vertex);
    for (const size_t at : {0, 2, 4}) hash = Mix(hash, words[at] | uint64_t{words[at + 1]} << 32);
    return Mix(hash, words[6]);
}

// An atlas may have given a place that was seen to another sprite, so each new patch counts as a change.
uint64_t Mix(uint64_t hash, const TextureRef& texture) {
    if (!texture) return Mix(hash, 0);
    const int lastPatch = texture->Patches.empty() ? 0 : texture->Patches.rbegin()->first;
    return Mix(Mix(Mix(hash, std::bit_cast<uintptr_t>(texture.get())), texture->Revision), lastPatch);
}

uint64_t Mix(uint64_t hash, const Material& material) {
    hash = Mix(hash, std::hash<std::string>{}(material.Shader));
    for (const std::string& keyword : material.Keywords) hash = Mix(hash, std::hash<std::string>{}(keyword));
    return hash;
}

}  // namespace

template <class Visit>
bool ScreenChanges::AnyTile(const DrawList& list, std::span<const uint32_t, 3> triangle, const Visit& visit) {
    const auto corner = [&](int index) { return list.Vertices()[triangle[index]].Position; };
    const Vec2 tilesPerPixel = Vec2{Tiles} / Vec2{list.ScreenSize()};
    // In this order, a corner that is not a number lies in the first tile.
    const auto tileAt = [&](Vec2 pixel) {
        return Vec2i{glm::min(glm::max(Vec2{0}, pixel * tilesPerPixel), Vec2{Tiles - 1})};
    };
    const Vec2i first = tileAt(glm::min(glm::min(corner(0), corner(1)), corner(2)));
    const Vec2i last = tileAt(glm::max(glm::max(corner(0), corner(1)), corner(2)));
    for (int y = first.y; y <= last.y; ++y) {
        for (int x = first.x; x <= last.x; ++x) {
            if (visit(y * Tiles.x + x)) return true;
        }
    }
    return false;
}

void ScreenChanges::Follow(const DrawList& list, const std::function<uint64_t(const Material&)>& revisionOf) {
    _lastHashes = _hashes;
    const Color& background = list.Background;
    _hashes.fill(Mix(std::bit_cast<uint64_t>(Vec2{background.R, background.G}), std::bit_cast<uint32_t>(background.B)));
    for (const DrawBatch& batch : list.Batches()) {
        if (batch.IsRestless) {
            for (uint64_t& hash : _hashes) hash = Mix(hash, 0);  // It matters what covers it.
            continue;
        }
        const uint64_t shading = batch.Shaded ? Mix(revisionOf(*batch.Shaded), *batch.Shaded) : 0;
        const uint64_t looks = Mix(Mix(shading, batch.Picture), batch.SecondPicture);
        for (size_t at = 0; at < batch.Indices.size(); at += 3) {
            const auto triangle = std::span{batch.Indices}.subspan(at).first<3>();
            uint64_t hash = looks;
            for (const uint32_t corner : triangle) hash = Mix(hash, list.Vertices()[corner]);
            AnyTile(list, triangle, [&](int tile) {
                _hashes[tile] = Mix(_hashes[tile], hash);
                return false;
            });
        }
    }

    _textures.clear();
    for (const DrawBatch& batch : list.Batches())
        _textures.insert(_textures.end(), {batch.Picture, batch.SecondPicture});

    _areas.clear();
    const Vec2 size = Vec2{list.ScreenSize()} / Vec2{Tiles};
    for (int tile = 0; tile < std::ssize(_hashes); ++tile) {
        const Vec2i at{tile % Tiles.x, tile / Tiles.x};
        const bool continues = at.x > 0 && _changed[tile - 1];
        _changed[tile] = _hashes[tile] != _lastHashes[tile];
        if (!_changed[tile]) continue;
        if (continues) {
            _areas.back().Width += size.x;
        } else {
            _areas.push_back({at.x * size.x, at.y * size.y, size.x, size.y});
        }
    }
}

float ScreenChanges::Share() const {
    return static_cast<float>(std::ranges::count(_changed, true)) / static_cast<float>(_changed.size());
}

void ScreenChanges::CopyTouched(const DrawList& list, std::span<const uint32_t> triangles,
                                std::vector<uint32_t>& target) const {
    for (; !triangles.empty(); triangles = triangles.subspan(3)) {
        const auto triangle = triangles.first<3>();
        if (AnyTile(list, triangle, [this](int tile) { return _changed[tile]; }))
            target.insert(target.end(), triangle.begin(), triangle.end());
    }
}

}  // namespace tarvello
