/*
 * Turns a paint's text into a linear colour with an optional pattern, and gives its colour at any
 * point of a surface. Patterns are plain functions in a table, from a spot to a brightness, so a
 * paint holds one as a pointer. Paint::At lays the position out along the surface with
 * AlongSurface and multiplies the colour by the pattern; an emblem counts only where there is no
 * pattern. Nothing is remembered between calls.
 */
#include "models/Paint.h"

#include <charconv>

#include <fmt/format.h>

#include "base/Chance.h"

namespace tarvello::tools {
namespace {

// Unsigned arithmetic lets negative cells and large products wrap round, where signed overflow
// would be undefined.
float ScatterCell(glm::ivec3 cell) {
    const glm::uvec3 mixed = glm::uvec3(cell) * glm::uvec3(73856093, 19349663, 83492791);
    return Scatter(mixed.x ^ mixed.y ^ mixed.z);
}

/// Courses of blocks, each a little lighter or darker, with joints between them.
float Masonry(glm::vec2 along, glm::vec2 block, float stagger, float joint, float variety) {
    glm::vec2 at = along / block;
    // Must come before the cell is split off. With brick, (0.2, 0.07) is 1.54 blocks across in
    // course 1; the half-block shift makes that 2.04, only 0.005 units into block 2 and so in a
    // joint.
    at.x += stagger * std::floor(at.y);
    // Back in units, so that joints are equally wide whatever the block's size.
    const glm::vec2 inside = glm::fract(at) * block;
    if (std::min(inside.x, inside.y) < 0.013f) return joint;
    return 1 + variety * (ScatterCell({glm::floor(at), 0}) - 0.5f);
}

float RoofTiles(const Spot& spot) {
    constexpr glm::vec2 Tile{0.11f, 0.095f};
    // Within a course the factor falls from 1.13 at the lower edge to 0.87 at the upper.
    return Masonry(spot.Along, Tile, 0.5f, 0.8f, 0.18f) * (1.13f - 0.26f * glm::fract(spot.Along.y / Tile.y));
}

/// The sky's reflection: bright streaks that slant across all panes.
float Glass(const Spot& spot) {
    const float streak = glm::fract((spot.Along.x + spot.Along.y * 0.8f) * 1.7f);
    return 0.85f + 0.4f * Noise(spot.Position * 2.5f) +
           (streak < 0.16f || std::abs(streak - 0.26f) < 0.025f ? 0.5f : 0);
}

float Water(const Spot& spot) {
    const glm::vec3 at = spot.Position;
    const float ripple = Noise({(at.x - at.y) * 4, (at.x + at.y) * 11, 0});
    return 0.9f + 0.2f * ripple + 0.4f * glm::smoothstep(0.74f, 0.82f, ripple);
}

const std::map<std::string_view, Paint::Pattern> Patterns = {
    {"brick",
     [](const Spot& spot) {
         return Masonry(spot.Along, {0.13f, 0.062f}, 0.5f, 1.25f, 0.26f);
     }},
    {"blocks",
     [](const Spot& spot) {
         return Masonry(spot.Along, {0.2f, 0.105f}, 0.5f, 0.8f, 0.14f);
     }},
    {"paving",
     [](const Spot& spot) {
         return Masonry(spot.Along, {0.2f, 0.2f}, 0, 0.84f, 0.09f);
     }},
    {"planks",
     [](const Spot& spot) {
         // A block 100 long has joints at multiples of 100. The shift puts 0 in the middle of a
         // block, so no joint crosses surfaces that stay within 50 of the origin.
         return Masonry(spot.Along + 50.0f, {100, 0.07f}, 0, 0.76f, 0.08f);
     }},
    {"boards",
     [](const Spot& spot) {
         return Masonry(spot.Along + 50.0f, {0.08f, 100}, 0, 0.7f, 0.16f);
     }},
    {"ribs", [](const Spot& spot) { return 0.98f + 0.13f * std::sin(spot.Along.x * 70); }},
    {"panes",
     [](const Spot& spot) {
         return Glass(spot) * Masonry(spot.Along, {0.15f, 0.19f}, 0, 1.9f, 0.2f);
     }},
    {"grain",
     [](const Spot& spot) { return 0.82f + 0.2f * Noise(spot.Position * 4.f) + 0.16f * Noise(spot.Position * 26.f); }},
    {"leaves",
     [](const Spot& spot) { return 0.76f + 0.5f * glm::smoothstep(0.3f, 0.7f, Noise(spot.Position * 21.f)); }},
    {"plain", nullptr},
    {"tiles", RoofTiles},
    {"glass", Glass},
    {"water", Water},
};

glm::vec2 AlongSurface(glm::vec3 position, glm::vec3 normal) {
    const float steepness = glm::length(glm::vec2(normal));
    // Nearly level ground has no clear upward direction, and the divisions below would blow up.
    if (steepness < 0.05f) return position;
    // The normal must have length 1. On a slope of 30 degrees steepness is 0.5, so a rise of 1
    // counts as 2 along the surface.
    return {(normal.x * position.y - normal.y * position.x) / steepness, position.z / steepness};
}

}  // namespace

Paint Paint::Read(const Statement& line, std::string_view text) {
    const auto takePiece = [&text] {
        // The search skips the piece's own mark: "#336699~0.8:brick" gives "#336699", "~0.8" and
        // ":brick".
        const std::string_view piece = text.substr(0, text.find_first_of("~:", 1));
        text.remove_prefix(piece.size());
        return piece;
    };
    const std::string_view hex = takePiece();
    unsigned rgb = 0;
    if (hex.size() != 7 || hex[0] != '#' || std::from_chars(&hex[1], hex.end(), rgb, 16).ptr != hex.end()) {
        line.Fail(fmt::format("\"{}\" is not a colour", hex));
    }

    glm::vec3 colour = glm::vec3(rgb >> 16, (rgb >> 8) & 255, rgb & 255) / 255.0f;
    Pattern grain = nullptr;
    while (!text.empty()) {
        const std::string_view piece = takePiece();
        if (piece[0] == '~') {
            const float shade = line.Evaluate(piece.substr(1));
            // Shades work on the painted values, before ToLinear: 0.8 turns 0.2 into 0.16, and 1.2
            // turns it into 0.36.
            colour = shade < 1 ? colour * shade : glm::mix(colour, glm::vec3(1), shade - 1);
        } else if (const auto pattern = Patterns.find(piece.substr(1)); pattern != Patterns.end()) {
            grain = pattern->second;
        } else {
            line.Fail(fmt::format("there is no pattern \"{}\"", piece.substr(1)));
        }
    }
    return {ToLinear(colour), grain};
}

glm::vec3 Paint::At(glm::vec3 position, glm::vec3 normal) const {
    if (Grain) return Colour * Grain({position, AlongSurface(position, normal)});
    if (!Emblem) return Colour;

    const glm::vec2 share = ToEmblem * glm::vec4(position, 1);
    // Rounding down matters left of the picture: -0.8 becomes -1, outside, where a plain cast
    // would give pixel 0.
    const glm::ivec2 pixel = glm::floor(share * glm::vec2(Emblem->Size()));
    if (pixel != glm::clamp(pixel, glm::ivec2(0), Emblem->Size() - 1)) return Colour;
    const glm::vec4 over = glm::vec4(Emblem->At(pixel.x, pixel.y)) / 255.0f;
    // The emblem's colours are already multiplied by their alpha, so only the colour beneath is
    // scaled. Blending happens in painted values.
    return ToLinear(glm::vec3(over) + FromLinear(Colour) * (1 - over.a));
}

float Noise(glm::vec3 position) {
    const glm::ivec3 cell = glm::floor(position);
    // Smoothstep is flat at both ends, so neighbouring cells, which share corner values, meet
    // without a crease.
    const glm::vec3 blend = glm::smoothstep(0.0f, 1.0f, glm::fract(position));
    const auto edge = [&](int y, int z) {
        return glm::mix(ScatterCell(cell + glm::ivec3(0, y, z)), ScatterCell(cell + glm::ivec3(1, y, z)), blend.x);
    };
    return glm::mix(glm::mix(edge(0, 0), edge(1, 0), blend.y), glm::mix(edge(0, 1), edge(1, 1), blend.y), blend.z);
}

}  // namespace tarvello::tools
