/*
 * Counts watched videos by placement and day without a timer: the stored midnight tells whether
 * the counts are still today's.
 */
#include "server/rules/Videos.h"

namespace tarvello::server {

Time VideosRefilledAt(const Game& game) {
    return game.Now - game.Now % SecondsPerDay;
}

int VideosLeft(const Game& game, VideoPlacement placement) {
    const Player& player = game.State;
    const auto watched = player.VideosWatched.find(static_cast<int>(placement));
    // Counts from another day are passed over here, but stay stored until the next `SpendVideo`.
    if (player.VideosCountedSince != VideosRefilledAt(game) || watched == player.VideosWatched.end())
        return game.Tables.VideosPerDay;
    return std::max(game.Tables.VideosPerDay - watched->second, 0);
}

void SpendVideo(Game& game, VideoPlacement placement) {
    Require(VideosLeft(game, placement) > 0, Status::NotAvailable, "Today's videos are used up");

    Player& player = game.State;
    // Must come before the new midnight is stored, or yesterday's counts would pass for today's.
    if (player.VideosCountedSince != VideosRefilledAt(game)) player.VideosWatched.clear();
    player.VideosCountedSince = VideosRefilledAt(game);
    ++player.VideosWatched[static_cast<int>(placement)];
}

}  // namespace tarvello::server
