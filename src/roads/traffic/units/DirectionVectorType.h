#pragma once

#include "platform/math/Vectors.h"
#include "platform/values/Enum.h"

namespace tarvello {

/// A heading on the grid, where right is +x and up is +y, or a turn from one into another.
NAMED_ENUM(DirectionVectorType, Zero, Left, Up, Right, Down, LeftToUp, LeftToDown, UpToLeft, UpToRight, RightToUp,
           RightToDown, DownToLeft, DownToRight);

/// A turn's is its first heading plus twice its second.
Vec3 GetVector3(DirectionVectorType direction);

/// The turn from the first into the second. What is no turn is logged, and gives `Zero`.
DirectionVectorType AddDirection(DirectionVectorType first, DirectionVectorType second);

/// The nearest of the four headings.
DirectionVectorType GetDirection(Vec3 from, Vec3 to);

/// Quarter turns from `Right` towards `Up`, as the art counts them. A turn has those of the heading on its right.
int QuarterTurns(DirectionVectorType direction);

constexpr bool IsTurn(DirectionVectorType direction) {
    return direction >= DirectionVectorType::LeftToUp;
}

}  // namespace tarvello
