/*
 * Follows notifications about finished work in two places: the list scheduled with the device and
 * the messages shown on the desktop. The first test starts production jobs by signal and watches
 * the list as jobs are replaced, finished, skipped or switched off. The second pauses the engine,
 * moves the clock on and looks at what a recording desktop displays before the player returns.
 */
#include <gmock/gmock.h>

#include "client/localization/LocalizationMLS.h"
#include "core/game/IGameSettings.h"
#include "harness/PlayTest.h"
#include "model/analytics/AnalyticsSignals.h"
#include "model/city/IGameManager.h"
#include "model/production/ProduceSlot.h"
#include "model/production/ProductionSignals.h"
#include "panels/upgrade/Upgrading.h"
#include "platform/engine/DesktopMessages.h"
#include "social/notifications/DeviceNotifications.h"

namespace tarvello {

namespace {

using Notifications = PlayTest;

TEST_F(Notifications, AreScheduledForLongWorkOnlyAndGoWhenItEndsInPlay) {
    StartGame();
    // The reference follows the live list, so each later check sees its current content. The cast
    // throws if another kind of notification service is bound.
    const auto& scheduled = dynamic_cast<LocalDeviceNotifications&>(Get<IDeviceNotifications>()).Scheduled();
    const auto start = [this](int job, float seconds) {
        const auto slot = GetContext().Binder().GetInstance<IProduceSlot>();
        slot->Id = job;
        slot->ItemDataIsProducing =
            std::make_shared<ProducingItemData>(ProducingItemData{.OutcomingProducts = LandDeed});
        slot->SetCurrentProducingTime(seconds);
        Get<StartProductionSignal>().Dispatch(slot);
        return slot;
    };

    // The limit lies just here: 300 seconds schedule nothing, 301 do.
    start(1, 300);
    EXPECT_TRUE(scheduled.empty());
    start(2, 301);
    // The same job id again replaces the earlier entry, so jobs 2 and 3 make two entries, not
    // three.
    const auto replaced = start(2, 400);
    start(3, 301);
    ASSERT_EQ(scheduled.size(), 2u);
    EXPECT_EQ(scheduled.begin()->second.Title, "Goods are ready");

    Get<ProductReadySignal>().Dispatch(replaced, {});
    ASSERT_EQ(scheduled.size(), 1u);
    start(5, 500);
    Get<SignalOnSkipProduction>().Dispatch({.JobId = 5});
    ASSERT_EQ(scheduled.size(), 1u);
    // Job 2 ended by finishing and job 5 by a skip, so the entry left is job 3 with its 301
    // seconds.
    EXPECT_EQ(scheduled.begin()->second.DelaySeconds, 301);

    LocalizationMLS::Instance()->ChangeLanguage("ar");
    // Starting job 3 again writes its entry anew, now with the title in the language just chosen.
    start(3, 301);
    EXPECT_EQ(scheduled.begin()->second.Title, "البضائع جاهزة");

    // Switching off clears what was scheduled and also keeps job 4 from being added.
    Get<IGameSettings>().SetPushNotificationsEnabled(false);
    start(4, 301);
    EXPECT_TRUE(scheduled.empty());
}

TEST_F(Notifications, ReachTheDesktopWhileTheGameIsMinimisedAndOutlastItsReload) {
    // Withdrawn messages are erased, so Shown holds what a player would see at that moment.
    struct Desktop final : IDesktopMessages {
        void Show(int identifier, const std::string& title, const std::string&) override { Shown[identifier] = title; }
        void Withdraw(int identifier) override { Shown.erase(identifier); }
        std::map<int, std::string> Shown;
    } desktop;
    // Bound before the game starts, so that the game finds this desktop when it looks for one.
    GetEngine().Services().BindValue<IDesktopMessages>(&desktop);
    StartGame(Settled({.Level = 14,
                       .Coins = 20'000,
                       .Products = {{329, 6}, {332, 8}, {336, 3}},
                       .Buildings = {{.Type = CityHall, .Level = 2}}}));
    const auto& game = Get<IGameManager>();
    StartUpgrade(game, *game.FindMapObjectByType(MapObjectintTypes::CityHall));
    WaitForServer();

    const auto titlesAfter = [&](double secondsAway) {
        GetEngine().SetPaused(true);
        Clock().Advance(secondsAway);
        // The clock jumps while paused, and this single frame gives the game its chance to notice.
        GetEngine().RunFrame();
        // Copied now, because the return below withdraws the messages.
        const std::map<int, std::string> shown = desktop.Shown;
        GetEngine().SetPaused(false);
        EXPECT_THAT(desktop.Shown, testing::IsEmpty()) << "the player is back";
        RunFrames(5);
        WaitUntilReady();
        return shown;
    };
    // After 100 seconds the upgrade is still running. The next call adds 800, and by 900 in total
    // it is finished, although the player came back in between.
    EXPECT_THAT(titlesAfter(100), testing::IsEmpty());
    EXPECT_THAT(titlesAfter(800), testing::ElementsAre(testing::Pair(testing::_, "A building is finished")));
}

}  // namespace

}  // namespace tarvello
