/*
 * Plays the analytics and the social account through the running game, then looks at what the
 * local event services wrote to their files and at what the player sees. Sent turns such a file
 * into a list of parameters, which the tests match in the order of writing. The account test is
 * one long story in which each step builds on the state left by the last: link, restart, log out,
 * link again, and then link from another device.
 */
#include <fstream>

#include "core/game/IGamePrefs.h"
#include "core/game/IKivoAnalytics.h"
#include "features/restaurant/IRestaurant.h"
#include "harness/PlayTest.h"
#include "model/analytics/AnalyticsSignals.h"
#include "model/player/IPlayerProfile.h"
#include "model/prices/Price.h"
#include "net/login/BaseUserProfile.h"
#include "net/login/ISocialNetworkCommunicator.h"
#include "platform/json/Json.h"
#include "platform/storage/DataFolder.h"
#include "social/analytics/LocalAnalytics.h"
#include "tutorial/TutorialSignals.h"
#include "ui/popups/IPopupManager.h"

namespace tarvello {

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::StartsWith;

class Social : public PlayTest {
protected:
    /// The parameters of each event of that name, as JSON.
    std::vector<std::string> Sent(std::string_view name, const char* file = LocalGameEventSdk::File) {
        std::vector<std::string> sent;
        // The file is read from its start on each call, so the result holds all events of that
        // name written so far. A file that does not exist gives an empty list, not an error. Each
        // line has to be a JSON object of its own.
        std::ifstream events(Service<DataFolder>() / file);
        for (std::string line; std::getline(events, line);) {
            const Json event = Json::Parse(line);
            if (event["event"].AsText() == name) sent.push_back(event["parameters"].ToString());
        }
        return sent;
    }

    ISocialNetworkCommunicator& Network() {
        // Fetched on each call, so that a test can go on using Network() after RestartGame without
        // holding on to an adapter from before it.
        return Get<ISocialNetworkCommunicator>(SocialNetworkCommunicatorTypes::Secondary);
    }

    void ClickSocialButton() {
        // The button is a toggle: it links the account when nobody is logged in and logs out
        // otherwise. The wait gives the answer and the popup time to arrive.
        ClickOn("Settings/social");
        RunFor(1.5);
    }
};

TEST_F(Social, AnalyticsReachBothServicesFromTheLoginOn) {
    StartGame(Settled({.Level = 4}));
    // Four steps are expected, of which only the first and the last are pinned by name.
    EXPECT_THAT(Sent("loadStep"),
                ElementsAre(StartsWith(R"({"loadStepName":"AuthorizationSuccess","current_server_name":)"), testing::_,
                            testing::_, HasSubstr("CityMapLoaded")));
    EXPECT_THAT(Sent("finishLoadApplication", LocalCustomEventSdk::File), ElementsAre("{}"));

    Price price = Price::Soft(30);
    price.HardPrice = 2;
    // The flag is added to the soft one, so the price counts in both currencies. One decrease then
    // makes two events, 30 soft first and 2 hard after it.
    price.PriceType |= PriceType::Hard;
    Get<IKivoAnalytics>().OnPlayerCurrenciesDecrease(price, CurrenciesSpendingPlace::UnlockSector, "7");
    EXPECT_THAT(Sent("spend_currency"),
                ElementsAre(HasSubstr(R"("virtualCurrencyAmount":30,"currencies_spending_place":"UnlockSector")"),
                            testing::AllOf(HasSubstr(R"("virtualCurrencyAmount":2,)"),
                                           testing::EndsWith(R"("userLevel":4})"))));

    // Three spendings that differ in currency or in action, out of which a single
    // buy_production_slot event has to come.
    Get<SignalOnActionWithCurrency>().Dispatch(HardInfo{CurrencyConsumeActions::SpeedUp, Price::Hard(1)});
    Get<SignalOnActionWithCurrency>().Dispatch(SoftInfo{CurrencyConsumeActions::SlotUnlock, Price::Soft(1)});
    Get<SignalOnActionWithCurrency>().Dispatch(HardInfo{CurrencyConsumeActions::SlotUnlock, Price::Hard(1)});
    EXPECT_THAT(Sent("buy_production_slot"), ElementsAre(R"({"user_level":4})"));
    EXPECT_THAT(Sent("buy_production_slot", LocalCustomEventSdk::File),
                ElementsAre(R"({"userId":"1","user_level":4})"));

    // With no regular step, the event takes its name from the hint and is sent as step 1 of a hint
    // tutorial.
    Get<AnaliticsTutorialStepCompletedSignal>().Dispatch(StepType::None, HintType::StartSeaport);
    EXPECT_THAT(Sent("tutorialStepCompleted"),
                ElementsAre(StartsWith(
                    R"({"tutorialStepName":"StartSeaport","tutorial_step":1,"tutorial_type":"Hint Tutorial")")));
}

TEST_F(Social, WithoutLiveAnalyticsEventsOnlyReachTheLog) {
    // Has to come before StartGame, because the start itself already sends loadStep events.
    OverrideSettings("BuildSettings", R"({"EnableLiveAnalitics": false})");
    StartGame();
    EXPECT_EQ(Logged().Count("loadStep: [loadStepName: CityMapLoaded, current_server_name: "), 1);
    EXPECT_FALSE(std::filesystem::exists(Service<DataFolder>() / "analytics"));
}

TEST_F(Social, TheSettingsButtonLinksTheAccountAndSaysSoOnce) {
    StartGame();
    ClickOn("Hud/settings");
    RunFor(0.3);
    ClickSocialButton();
    FindText("Your city is now linked to your social account.");
    Shot("account-linked");
    ClickText("OK");
    RunFor(0.5);
    FindText("Connected. Log out");
    EXPECT_THAT(Sent("social_connect"), ElementsAre(StartsWith(R"({"user_name":"Nora Vale","is_authorized":true)")));

    // The login has to come back by itself after a restart, with picture, stored account id and
    // the name shown in the city.
    RestartGame();
    EXPECT_TRUE(Network().IsUserAuthorized());
    EXPECT_TRUE(Network().ActiveProfile()->image);
    EXPECT_EQ(Get<IPlayerProfile>().SocialAccounts.ValueOr("facebook"), Network().ActiveProfile()->id);
    EXPECT_EQ(Get<IRestaurant>().InitPlayerViewData().Name, "Nora Vale");

    ClickOn("Hud/settings");
    RunFor(0.3);
    // The player is logged in, so this click logs out and the next one links again. The account is
    // known by then, which is why no popup may appear.
    ClickSocialButton();
    EXPECT_FALSE(Network().IsUserAuthorized());
    ClickSocialButton();
    EXPECT_TRUE(Network().IsUserAuthorized());
    EXPECT_TRUE(Get<IPopupManager>().HasNoActivePopup());
    // Two links by the button make two events; the login restored at the restart adds none.
    EXPECT_EQ(Sent("social_facebook_connected").size(), 2u);

    Scope listening;
    std::vector<std::string> friends;
    Network().LoadUserFriends({listening, [&](bool, const std::vector<UserProfilePtr>& loaded, auto&) {
                                   for (const UserProfilePtr& person : loaded) friends.push_back(person->userName);
                               }});
    // The friends arrive later than the call, so the list is still to be filled here.
    RunFor(1);
    EXPECT_THAT(friends, ElementsAre("Sami Haddad", "Lena Brook"));

    // Another device on the same server.
    Network().Logout({});
    Get<IGamePrefs>().SetDeviceId("");
    RestartGame();
    ClickOn("Hud/settings");
    RunFor(0.3);
    ClickSocialButton();
    // The message is back, although linking again on the first device went without it.
    FindText("Your city is now linked to your social account.");
}

}  // namespace

}  // namespace tarvello
