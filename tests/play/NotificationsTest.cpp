#include "app/settings/IGameSettings.h"
#include "client/localization/LocalizationMLS.h"
#include "client/localization/Utility.h"
#include "harness/PlayTest.h"
#include "model/production/ProduceSlot.h"
#include "model/production/ProductionSignals.h"
#include "platform/vendors/DeviceNotifications.h"
#include "social/analytics/AnalyticsSignals.h"

namespace tarvello {

namespace {

using Notifications = PlayTest;

TEST_F(Notifications, AreScheduledForLongWorkOnlyAndGoWhenItEndsInPlay) {
    StartGame();
    const auto& scheduled = dynamic_cast<LocalDeviceNotifications&>(Get<IDeviceNotifications>()).Scheduled();
    const auto start = [this](int job, float seconds) {
        const auto slot = GetContext().Binder().GetInstance<IProduceSlot>();
        slot->Id = job;
        slot->ItemDataIsProducing =
            std::make_shared<ProducingItemData>(ProducingItemData{.OutcomingProducts = Id_Product{424}});
        slot->SetCurrentProducingTime(seconds);
        Get<StartProductionSignal>().Dispatch(slot);
        return slot;
    };

    start(1, 300);
    EXPECT_TRUE(scheduled.empty());
    start(2, 301);
    const auto replaced = start(2, 400);
    start(3, 301);
    ASSERT_EQ(scheduled.size(), 2u);
    EXPECT_EQ(scheduled.begin()->second.Title, "Goods are ready");

    Get<ProductReadySignal>().Dispatch(replaced, {});
    ASSERT_EQ(scheduled.size(), 1u);
    start(5, 500);
    Get<SignalOnSkipProduction>().Dispatch({.JobId = 5});
    ASSERT_EQ(scheduled.size(), 1u);
    EXPECT_EQ(scheduled.begin()->second.DelaySeconds, 301);

    LocalizationMLS::Instance()->ChangeLanguage("ar");
    start(3, 301);
    EXPECT_EQ(Utility::ReverseText(scheduled.begin()->second.Title), "البضائع جاهزة");

    Get<IGameSettings>().SetPushNotificationsEnabled(false);
    start(4, 301);
    EXPECT_TRUE(scheduled.empty());
}

}  // namespace

}  // namespace tarvello
