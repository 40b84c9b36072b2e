/*
 * Checks that the day's videos are counted apart for each placement and come back with a new day.
 * Both games share one player, so the morning finds what the evening has spent.
 */
#include "server/rules/Videos.h"

#include "server/ServerFixture.h"

namespace tarvello::server {

namespace {

TEST(Videos, AreCountedByPlacementAndRefilledAtMidnight) {
    Balance tables;
    tables.VideosPerDay = 2;
    Player player;
    Dice dice;

    Game evening(tables, player, dice, 100 * SecondsPerDay - 1);
    SpendVideo(evening, VideoPlacement::Seaport);
    SpendVideo(evening, VideoPlacement::Seaport);
    EXPECT_THROW(SpendVideo(evening, VideoPlacement::Seaport), Refusal);
    EXPECT_EQ(VideosLeft(evening, VideoPlacement::Metro), 2);

    // One second later, and day 100 begins.
    Game morning(tables, player, dice, 100 * SecondsPerDay);
    SpendVideo(morning, VideoPlacement::Metro);
    EXPECT_EQ(VideosLeft(morning, VideoPlacement::Metro), 1);
    EXPECT_EQ(VideosLeft(morning, VideoPlacement::Seaport), 2);
}

}  // namespace

}  // namespace tarvello::server
