#pragma once

#include "server/rules/Game.h"

namespace tarvello::server {

/// The places in which a watched video buys something, numbered as the game numbers them.
enum class VideoPlacement {
    Restaurant = 6,
    Casino = 7,
    Cinema = 8,
    Metro = 10,
    Seaport = 11,
};

inline constexpr VideoPlacement VideoPlacements[] = {VideoPlacement::Restaurant, VideoPlacement::Casino,
                                                     VideoPlacement::Cinema, VideoPlacement::Metro,
                                                     VideoPlacement::Seaport};

/// Every placement's allowance is whole again at midnight, UTC.
Time VideosRefilledAt(const Game& game);
int VideosLeft(const Game& game, VideoPlacement placement);

/// No request reports a video, so whatever a video pays for counts it. Refuses when the day's are used up.
void SpendVideo(Game& game, VideoPlacement placement);

}  // namespace tarvello::server
