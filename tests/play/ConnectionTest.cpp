/*
 * Plays through logins, restarts and lost connections against a test server that can be told to
 * fail, and checks what the player sees and which requests arrived. Faults and settings that
 * concern the start are put in place before the launch. After that the tests wait for a popup's
 * text, leave it through a button and compare the server's request log with the expected counts.
 * Errors a test provokes are taken out of the log by the test itself.
 */
#include "core/game/ApplicationSignals.h"
#include "features/restaurant/IRestaurant.h"
#include "harness/PlayTest.h"
#include "model/player/IPlayerProfile.h"
#include "net/transport/IServerRequest.h"
#include "net/transport/WireFormat.h"
#include "platform/engine/Application.h"
#include "platform/http/IHttpClient.h"
#include "platform/storage/DataFolder.h"
#include "platform/storage/Files.h"
#include "support/TextFaults.h"
#include "ui/popups/IPopupManager.h"

namespace tarvello {

namespace {

using server::FaultKind;

class Connection : public PlayTest {
protected:
    // Looks for the text every 0.1 seconds, then runs half a second more before the caller clicks,
    // counts or takes a picture.
    void WaitForText(const std::string& text, double seconds = 10) {
        WaitUntil(
            text, [&] { return TryFindText(text) != nullptr; }, seconds, 0.1);
        RunFor(0.5);
    }

    // The lifetime is fetched before the click, because the reload ends the old world and that end
    // is the thing waited for. On return the new game may still be loading, so callers go on with
    // WaitForText or WaitUntilReady.
    void Reload(std::string_view button = "NetworkError/reload") {
        const Lifetime world = GetContext().Binder().GetLifetime();
        ClickOn(button);
        WaitUntil("the reload", [&] { return !world.IsAlive(); });
    }

    // Paths must match exactly, so "/v1/user" does not include "/v1/user/0". The count runs from
    // the start of the log or the last ClearRequests.
    int CountRequests(std::string_view path) {
        return static_cast<int>(std::ranges::count(Server().Requests(), path, &server::LoggedRequest::Path));
    }
};

TEST_F(Connection, EachFailureOfTheLoginHasItsPopupAndAReloadTriesAgain) {
    const struct {
        FaultKind Kind;
        int Status;
        const char* Title;
    } failures[] = {
        {FaultKind::GarbledBody, 0, "Poor connection"}, {FaultKind::NoAnswer, 0, "No connection"},
        {FaultKind::Status, 401, "Error 401"},          {FaultKind::Status, 403, "Account blocked 403"},
        {FaultKind::Status, 608, "Maintenance"},        {FaultKind::Status, 613, "Purchase failed"},
    };
    // Faults on one path are used up in the order they are injected, so the n-th login meets the
    // n-th entry, and the eight 302 answers come after these six.
    for (const auto& [kind, status, title] : failures)
        Server().Inject({.Path = "/v1/auth/login", .Kind = kind, .Status = status});
    Server().Inject({.Path = "/v1/auth/login", .Kind = FaultKind::Status, .Status = 302, .Times = 8});
    Server().Inject({.Path = "/v1/user", .Kind = FaultKind::GarbledBody, .Times = server::Fault::Always});

    Launch();
    for (const auto& failure : failures) {
        WaitForText(failure.Title);
        EXPECT_FALSE(TryFind("NetworkError/continue"));
        EXPECT_TRUE(OverflowingTexts(Root()).empty());
        // Failures without a status, the garbled body and the missing answer, are left by the
        // close button; those with a status have a reload button.
        Reload(failure.Status ? "NetworkError/reload" : "NetworkError/close");
    }

    RunFor(3.5);
    // Six failed logins, then the 302 answers at about 0, 1, 2 and 3 seconds: 6 + 4 = 10.
    EXPECT_EQ(CountRequests("/v1/auth/login"), 10) << "a 302 is sent again each second";
    WaitForText("No connection");
    Reload();

    WaitForText("SERVERERROR_TEXT_POPUP");
    // Six failures, eight 302 answers and the one login that succeeds make 15. The start then
    // fails on the user request, whose fault never runs out, so the popup can be brought back for
    // the pictures.
    EXPECT_EQ(CountRequests("/v1/auth/login"), 15);
    ShotInBothLanguages("network-error", [this] {
        Reload();
        WaitForText("SERVERERROR_TEXT_POPUP");
    });
    EXPECT_TRUE(Logged().TakeError(""));
}

TEST_F(Connection, AnOldGameIsSentToTheStore) {
    ServerSetup.GameVersion = "99.0.0";
    OverrideSettings("BuildSettings", R"({"CheckBuildVersion": true})");
    Launch();
    WaitForText("Update available");
    Shot("upgrade");
    ClickText("Update");

    EXPECT_EQ(OpenedAddresses().size(), 1u);
    EXPECT_TRUE(Service<Application>().IsQuitRequested());
    // The version check has to stop the start before the player is requested.
    EXPECT_EQ(CountRequests("/v1/user"), 0);
}

TEST_F(Connection, ARestartFindsTheSamePlayerAndFetchesNoTable) {
    // Adds up the requests for ten tables, so a first start gives 10 and one that finds them all
    // stored gives 0.
    const auto tablesFetched = [this] {
        int count = 0;
        for (const char* table : {"level", "product", "building", "quest", "achieve", "coin-package", "skip",
                                  "daily-bonus", "config", "area"}) {
            count += CountRequests(std::string{"/v1/game/"} + table);
        }
        return count;
    };

    const auto shownInSettings = [this] {
        ClickOn("Hud/settings");
        RunFor(0.3);
        return TextOf("Settings/version");
    };

    StartGame();
    const Id_IPlayerProfile player = Get<IPlayerProfile>().Id;
    const std::string shown = shownInSettings();
    EXPECT_THAT(shown, testing::EndsWith(player.ToString()));
    EXPECT_EQ(tablesFetched(), 10);

    Server().ClearRequests();
    for (int request = 0; request < 10; ++request) Get<IServerRequest>().SendRequest({.URL = "/v1/user/0"});
    RestartGame();
    EXPECT_EQ(CountRequests("/v1/user/0"), 10) << "what was queued leaves before the game ends";
    EXPECT_EQ(Get<IPlayerProfile>().Id, player);
    EXPECT_EQ(shownInSettings(), shown);
    EXPECT_EQ(tablesFetched(), 0);

    // Here the replaced body is readable and names a new tag for one table. Only that table is
    // fetched again, and the log needs no clearing because its count was still 0.
    Server().Inject(
        {.Path = "/v1/game/cache", .Kind = FaultKind::GarbledBody, .Body = R"({"etags": {"v1/game/level": "new"}})"});
    RestartGame();
    EXPECT_EQ(tablesFetched(), 1);
}

TEST_F(Connection, ATableThatCannotBeReadIsNotKept) {
    // Each fault spoils one answer. Had the unreadable table been stored, a later launch would
    // meet it again and the last one would not become ready.
    for (const char* table : {"/v1/game/level", "/v1/game/area"}) {
        Server().Inject({.Path = table, .Kind = FaultKind::GarbledBody});
        Launch();
        WaitUntil(
            "the popup", [this] { return TryFind("NetworkError") != nullptr; }, 30, 0.1);
        EXPECT_TRUE(Logged().TakeError(""));
        Restart();
    }
    Launch();
    WaitUntilReady();
}

TEST_F(Connection, TheStartBringsTheRulesOfTheRestaurantsEnergy) {
    StartGame();
    IPlayerProfile& profile = Get<IPlayerProfile>();
    const int full = Get<IRestaurant>().MaxEnergy();
    ASSERT_EQ(profile.BurgersEnergy(), full);

    profile.DecrementBurgerEnergy();
    RunFor(3, 0.25);
    EXPECT_EQ(profile.BurgersEnergy(), full - 1);
    // Three seconds have passed since the energy was spent, and a tolerance of one second allows
    // for the steps in which time runs.
    EXPECT_NEAR(profile.BurgersCooldown(), Get<IRestaurant>().CooldownTime() - 3, 1);
}

TEST_F(Connection, ALostServerIsNoticedAndAReloadBringsTheCityBack) {
    StartGame();
    Server().Stop();
    // No input is given after the server stops, so the game has to notice the loss through
    // requests of its own.
    WaitForText("No connection", 12);
    EXPECT_TRUE(Logged().TakeError("Request error: 0"));
    Shot("no-connection");

    Server().Start();
    Reload();
    WaitUntilReady();
    EXPECT_EQ(Get<IPlayerProfile>().Id.Value, Server().Snapshot().Id);
    EXPECT_TRUE(Get<IPopupManager>().HasNoActivePopup());
}

TEST_F(Connection, ALoginElsewhereEndsThisOne) {
    StartGame();
    const Scope otherDevice;
    // The same device id logs in a second time, which makes the server refuse the running game's
    // next request with 401. During play this shows its own message, unlike a 401 at the login,
    // which shows "Error 401".
    const HttpFields login{{"device_id", Server().Snapshot().DeviceId}, {"type", "android"}};
    Service<IHttpClient>().Send(BuildRequest(RequestMethod::POST, Server().Url() + "/v1/auth/login", login, {}, "", 0),
                                {otherDevice, [] {}});

    WaitForText("Playing elsewhere", 12);
    EXPECT_TRUE(Logged().TakeError("Request error: 401"));
    Shot("dual-connection");
    Reload("Message/ok");
    WaitUntilReady();
}

TEST_F(Connection, WhoLosesHisCityOrCannotSaveIsTold) {
    const TempFolder damaged;
    // The server starts with a player file that is no database, while the game asks for a user it
    // cannot find there. Both must be set before StartGame.
    Files::Write(damaged.Path() / "players.sqlite", "no database");
    ServerSetup.DataFolder = damaged.Path();
    OverrideSettings("BuildSettings", R"({"CustomUserId": "who had a city there"})");
    StartGame();
    EXPECT_TRUE(TryFindText("City restored"));

    const std::string preferences = Service<DataFolder>().Path / "preferences.json";
    Restart();
    for (const char* copy : {"", ".spare"}) {
        // The file has to go first, since a directory cannot be created under a name that a file
        // holds. Both copies are blocked so that neither can stand in for the other.
        std::filesystem::remove(preferences + copy);
        std::filesystem::create_directory(preferences + copy);  // A file that cannot be read or written.
    }
    RestartGame();
    EXPECT_TRUE(Logged().TakeError("cannot be read"));
    ShotInBothLanguages("nothing-saved", [this] {
        Get<SignalReloadApplication>().Dispatch();
        RunFor(1);
        WaitUntilReady();
    });
    EXPECT_TRUE(TryFindText("Nothing can be saved"));
}

TEST_F(Connection, TheTenthSlowAnswerTellsOfAPoorConnection) {
    OverrideSettings("NetworkSettings", R"({"SimulateNetwork": true, "SimulateNetworkDelay": 1.5})");
    Launch();
    int answers = 0;
    const Scope counting;
    // The listener is added right after the launch, before the first answer can arrive through the
    // delay of 1.5 seconds. The scope is declared after the counter and so ends before it.
    Get<IServerRequest>().ResponseReceived.AddListener(counting, [&] { ++answers; });

    WaitForText("Poor connection", 30);
    EXPECT_EQ(answers, 10);
    EXPECT_TRUE(Logged().TakeError("Is Poor Connection"));
}

}  // namespace

}  // namespace tarvello
