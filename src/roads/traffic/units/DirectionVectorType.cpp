/*
 * Converts between headings, ground vectors and quarter turns through one table indexed by the
 * enum's value, so the rows and the enum must change together.
 */
#include "roads/traffic/units/DirectionVectorType.h"

#include <array>

#include "platform/log/Log.h"

namespace tarvello {

namespace {

using enum DirectionVectorType;

struct Heading {
    int X, Z, QuarterTurns;
};

/// In the order of `DirectionVectorType`.
constexpr std::array<Heading, 13> Headings{{{0, 0, 0},
                                            {-1, 0, 2},
                                            {0, 1, 1},
                                            {1, 0, 0},
                                            {0, -1, 3},
                                            {-1, 2, 1},
                                            {-1, -2, 2},
                                            {-2, 1, 1},
                                            {2, 1, 0},
                                            {1, 2, 0},
                                            {1, -2, 3},
                                            {-2, -1, 2},
                                            {2, -1, 3}}};

}  // namespace

Vec3 GetVector3(DirectionVectorType direction) {
    const Heading& heading = Headings.at(static_cast<size_t>(direction));
    return {heading.X, 0, heading.Z};
}

// The second heading counts double, so the order of a bend shows in the sum: (-1, 0) then (0, 1)
// gives (-1, 2), the other way round (-2, 1). Sums without a row, such as a heading added to
// itself, give `Zero` and a warning. Comparing floats exactly works here because they are small
// whole numbers.
DirectionVectorType AddDirection(DirectionVectorType first, DirectionVectorType second) {
    const Vec3 sum = GetVector3(first) + 2.0f * GetVector3(second);
    for (size_t index = 0; index < Headings.size(); ++index) {
        if (const auto direction = static_cast<DirectionVectorType>(index); GetVector3(direction) == sum)
            return direction;
    }
    Log::Warning("Cannot correct get direction type for ({}, {}, {})", sum.x, sum.y, sum.z);
    return Zero;
}

DirectionVectorType GetDirection(Vec3 from, Vec3 to) {
    const Vec3 way = to - from;
    // The longer axis decides and a tie goes to x, so (1, 0, -1) is `Right`, and so is no movement
    // at all.
    if (std::abs(way.x) >= std::abs(way.z)) return way.x < 0 ? Left : Right;
    return way.z < 0 ? Down : Up;
}

// Counted from +x towards +z. A bend has the turn of one of its two headings, the same in either
// order: (-1, 2) and (-2, 1) both give 1.
int QuarterTurns(DirectionVectorType direction) {
    return Headings.at(static_cast<size_t>(direction)).QuarterTurns;
}

}  // namespace tarvello
