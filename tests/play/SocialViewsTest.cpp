/*
 * Puts social views into the running game straight from their templates, fills them by hand and
 * checks that they react to clicks. The friends list, a message and the choice between two cities
 * take their turn on the same screen, and the first two are removed before the next one comes.
 * Shots are taken of each in both languages.
 */
#include "client/localization/LocalizationMLS.h"
#include "harness/PlayTest.h"
#include "net/login/BaseUserProfile.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/ScrollView.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/templates/TemplateLibrary.h"
#include "social/networks/FriendViews.h"
#include "social/networks/WorldChoiceViews.h"
#include "social/notifications/MessageItem.h"

namespace tarvello {

namespace {

// The least a message can be: using it only sets IsRead, which shows the test that the click on
// the claim button came through.
struct GiftMessage final : IInGameNotification {
    GiftMessage() { NotificationType = NotificationTypes::Gift; }
    void OnNotificationLoad() override {}
    void UseNotification() override { IsRead = true; }
};

using SocialViews = PlayTest;

TEST_F(SocialViews, ThatTheGameNeverOpensStillWork) {
    StartGame();
    TemplateLibrary& templates = Service<TemplateLibrary>();
    Node& screen = *Find("Hud").Parent();
    Scope listening;

    Node& friends = templates.Instantiate("social/Friends", screen);
    ScrollView& list = *friends.GetInChildren<ScrollView>();
    int gifts = 0;
    for (int count = 0; count < 9; ++count) {
        auto& item = templates.Instantiate("social/Friend", list.Content().GetNode()).Require<FriendVisitItem>();
        item.UpdateItem(std::make_shared<BaseUserProfile>(BaseUserProfile{.userName = "Sami"}), {},
                        {listening, [&] { ++gifts; }}, count == 0);
        if (count == 1) item.SetVisitStatus(6);
    }
    // Gives the list some frames to lay out its nine items before it is clicked and its page marks
    // are counted.
    RunFrames(3);
    ClickOn("Friends/gift");
    // A second click on the same button must not send a second gift.
    ClickOn("Friends/gift");
    EXPECT_EQ(gifts, 1);
    ShotInBothLanguages("friends");

    const Node& pages = Find("Friends/pages");
    // Asserted, not just expected, because Child(3) is read below.
    ASSERT_EQ(pages.ChildCount(), 4);
    // Position 1 is the far end of the list, so the last mark must now look different from the
    // first.
    list.SetHorizontalPosition(1);
    RunFrames(2);
    EXPECT_NE(pages.Child(3).Require<Image>().GetSprite(), pages.Child(0).Require<Image>().GetSprite());
    friends.Destroy();

    auto& message = templates.Instantiate("social/Message", screen).Require<MessageItem>();
    // The item only reports the click. Using the notification is left to whoever listens, here the
    // test.
    message.SignalOnUseNotificationClick.AddListener(listening,
                                                     [](MessageItem& item) { item.Notification->UseNotification(); });
    ShotInBothLanguages("message", [&] { message.UpdateItem(std::make_shared<GiftMessage>(), "Lena"); });
    ClickOn("Message/claim");
    EXPECT_TRUE(message.Notification->IsRead);
    message.FreeObject();

    auto& choice = templates.Instantiate("social/SelectWorld", screen).Require<SelectWorldView>();
    bool loadsOther = false;
    choice.AnotherWorldClick.AddListener(listening, [&] { loadsOther = true; });
    choice.Show();
    RunFor(0.3);
    ShotInBothLanguages("select-world", [&] {
        choice.CurrentCityShortData->UpdateCity("Port Lumen", 0, 40, choice.PoorCitySprite);
        choice.AnotherCityShortData->UpdateCity("Old Town", 11, 2300, choice.CreateCitySprite);
    });
    // Levels are passed counting from zero and shown counting from one: 11 reads as 12.
    EXPECT_THAT(TextOf("another/level"), testing::EndsWith(" 12"));
    ClickOn("SelectWorld/load");
    EXPECT_TRUE(loadsOther);
}

}  // namespace

}  // namespace tarvello
