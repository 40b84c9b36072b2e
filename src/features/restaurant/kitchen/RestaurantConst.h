#pragma once

#include "platform/math/Color.h"

namespace tarvello {

/// The colours and the seconds of the burger game's animations.
namespace RestaurantConst {

inline constexpr Color ColorRemaining{0.78f, 0, 0};
inline constexpr Color ColorRight{0, 0.78f, 0};
inline constexpr Color ColorWhite0{1, 1, 1, 0};

inline constexpr float HighlightTime = 0.8f;
inline constexpr float FadeTime = 0.3f;
inline constexpr float CheckAnimationTime = 1;
inline constexpr float ParticlesAnimationTime = 1.3f;
inline constexpr float ResultsAnimationTime = 1.8f;
inline constexpr float BlinkTime = 1;
inline constexpr int RemainingToBlink = 10;

}  // namespace RestaurantConst

}  // namespace tarvello
