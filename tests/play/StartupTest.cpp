/*
 * Follows the start of the game from the agreement to the moment the loader goes, and the reloads
 * that begin it anew after a failed step, a server clock put back or a long pause. Tests that look
 * into the start use Launch and wait for signals or states; those that need a finished city use
 * StartGame. A reload replaces the whole world of bound objects, so signals and models have to be
 * fetched again after it, and the binder's lifetime tells when the old world is gone. The server's
 * request log shows what each start asked for.
 */
#include "client/camera/IGameCamera.h"
#include "client/input/InputSignals.h"
#include "core/game/ApplicationSignals.h"
#include "core/game/GameLoadingModel.h"
#include "core/time/ITimerManager.h"
#include "harness/CityTest.h"
#include "mapview/MapObjectView.h"
#include "model/city/CitySignals.h"
#include "model/city/IGameManager.h"
#include "net/transport/RequestData.h"
#include "net/transport/SignalOnRequestError.h"
#include "platform/audio/AudioSource.h"
#include "platform/values/Text.h"
#include "ui/framework/IUIManager.h"
#include "ui/framework/WindowSignals.h"
#include "ui/loader/LoaderPanelView.h"
#include "ui/rewards/RewardSignals.h"

namespace tarvello {

namespace {

class Startup : public CityTest {
protected:
    // Counts exact matches of the path since the log was last cleared.
    int64_t RequestsFor(std::string_view path) {
        return std::ranges::count(Server().Requests(), path, &server::LoggedRequest::Path);
    }

    float MusicVolume() {
        // The first playing source of the group decides. Zero may mean music that is faded out or
        // no music at all.
        for (const AudioSource* source : Root().GetAllInChildren<AudioSource>()) {
            if (source->Group == "Music" && source->IsPlaying()) return source->Volume;
        }
        return 0;
    }

    bool IsLoaderShown() { return Get<IUIManager>().IsViewVisible<LoaderPanelView>(); }
};

TEST_F(Startup, AsksForTheAgreementOnceAndHoldsTheLoaderUntilTheCityIsReady) {
    ServerSetup.NewPlayers = Settled();
    // Has to be set before Launch, or the agreement would not be asked for.
    HasAgreed = false;
    Launch();
    RunFor(1);
    ShotInBothLanguages("agreement");
    // Nothing may go to the server before the player has agreed.
    EXPECT_TRUE(Server().Requests().empty());

    std::optional<double> finishedAt;
    // Declared after finishedAt and so destroyed before it: the listener is gone before the
    // variable it writes to.
    const Scope test;
    Get<FinishApplicationInitSignal>().AddListener(test, [&] { finishedAt = Clock().Monotonic(); });
    ClickOn("Agreement/confirm");
    WaitUntil(
        "the services to start", [&] { return Logged().Count("InitGameServicesCommand</b> execute") > 0; }, 30, 0.1);
    const double servicesAt = Clock().Monotonic();
    ShotInBothLanguages("loader");

    WaitUntil(
        "the loader to go", [&] { return !IsLoaderShown(); }, 30, 0.1);
    // The services are noticed by a poll every 0.1 s, so servicesAt can be a step late; the
    // tolerance leaves room for that. If the signal never came, value() throws.
    EXPECT_NEAR(finishedAt.value() - servicesAt, 5, 0.25);
    WaitUntilReady();
    EXPECT_TRUE(Get<IUIManager>().IsViewVisible<HudView>());
    EXPECT_EQ(Get<IGameCameraModel>().CurrentZoom(), Get<IGameCameraModel>().DefaultZoom());
    const Vector2F hall =
        Get<IGameCamera>().GetMapObjectPosition(*Get<IGameManager>().FindMapObjectByType(MapObjectintTypes::CityHall));
    EXPECT_LT(glm::distance(AtWorld({hall.X, 0, hall.Y}), Vec2{640, 360}), 60);
    Shot("city");

    // From here on the log holds the requests of the second start only. It asks once about the
    // cache and takes the tables from what was kept.
    Server().ClearRequests();
    RestartGame();
    EXPECT_EQ(RequestsFor("/v1/game/cache"), 1);
    for (const char* table : {"/v1/game/level", "/v1/game/product", "/v1/game/area"})
        EXPECT_EQ(RequestsFor(table), 0) << table;
    const auto isGreen = [](const std::string& line) { return line.starts_with("<color=green><b>/v1/game/"); };
    int greenLines = 0;
    // One log entry can hold many lines, so it is split before the green ones are counted.
    for (const std::string& entry : Logged().Lines()) greenLines += std::ranges::count_if(Split(entry, '\n'), isGreen);
    EXPECT_EQ(greenLines, 10);
}

TEST_F(Startup, TheMapTakesNoClickUntilTheLoaderHasGone) {
    ServerSetup.NewPlayers = Settled();
    Launch();
    const Scope test;
    int taps = 0;
    Get<SignalOnMapObjectViewTap>().AddListener(test, [&] { ++taps; });
    EXPECT_EQ(MusicVolume(), 0);

    // From here the map is there while the loader still covers it, which is when a click could
    // slip through.
    WaitUntil(
        "the start-up's end", [&] { return Get<IGameManager>().IsApplicationLoaded(); }, 30, 0.1);
    const MapObjectView& hall = *Get<IGameManager>().FindMapObjectView<MapObjectView>(MapObjectintTypes::CityHall);
    // Serves as the condition of the wait below, so it clicks on the city hall again at each poll
    // until the loader has gone.
    const auto clickThroughTheLoader = [&] {
        if (!IsLoaderShown()) return true;
        EXPECT_FALSE(Get<IUIManager>().IsViewVisible<HudView>());
        Click(AtBuilding(hall));
        return false;
    };
    WaitUntil("the loader to go", clickThroughTheLoader, 30, 0.1);
    EXPECT_GT(MusicVolume(), 0);

    WaitUntilReady();
    Get<ShowWindowSignal>().RemoveAllListeners();  // What the click opens is not the point here.
    Click(AtBuilding(hall));
    // Only the click just made may count; one more would have come through the loader.
    EXPECT_EQ(taps, 1);
}

TEST_F(Startup, ARequestErrorAfterTheLastMilestoneDoesNotHoldTheLoaderForEver) {
    ServerSetup.NewPlayers = Settled();
    Launch();
    const Scope test;
    bool isLoaded = false;
    Get<HidePreloaderAfterGameLaunchSignal>().AddListener(test, [&] { isLoaded = true; });
    WaitUntil(
        "the last milestone", [&] { return isLoaded; }, 30, 0.1);
    // The error has to fall between the last milestone and the end of the loader, so the test is
    // void if the loader has already gone.
    ASSERT_TRUE(IsLoaderShown());

    Get<SignalOnRequestError>().Dispatch(ErrorData{});
    WaitUntilReady();
    EXPECT_FALSE(IsLoaderShown());
}

TEST_F(Startup, AStepThatFailsLeadsToANewStart) {
    ServerSetup.NewPlayers = Settled();
    Launch();
    const Scope test;
    // Makes one step throw, waits for the offer to reload, accepts it and returns once the old
    // world is dead and a new one is under way.
    const auto failAt = [&](auto& step) {
        step.AddListener(test, [] { throw std::runtime_error("This step fails"); });
        WaitUntil(
            "the offer", [this] { return TryFind("NetworkError") != nullptr; }, 60, 0.1);
        EXPECT_TRUE(Logged().TakeError("This step fails"));

        // Taken before the click, because afterwards the context may already have another binder.
        const Lifetime world = GetContext().Binder().GetLifetime();
        ClickOn("NetworkError/reload");
        WaitUntil("the reload", [&] { return !world.IsAlive(); });
        RunFrames();
    };
    // Each signal is fetched when its line runs, after the reload before it, and so belongs to the
    // new world. The listener that threw went with the old one.
    failAt(Get<CityMapViewInitializedSignal>());
    failAt(Get<FinishCityMapInitSignal>());
    failAt(Get<FinishApplicationInitSignal>());
    failAt(Get<InitFlyingPanelSignal>());
    WaitUntilReady();
    // The first start and four reloads make 5. A failed step therefore has the tables fetched
    // again, while a plain restart uses the kept ones.
    EXPECT_EQ(std::ranges::count(Server().Requests(), "/v1/game/level", &server::LoggedRequest::Path), 5)
        << "what is kept of the tables may be what makes it fail";

    // A loader that cannot be opened holds up no reload.
    Get<WindowOpenedSignal>().AddListener(test, [] { throw std::runtime_error("This step fails"); });
    Get<SignalReloadApplication>().Dispatch();
    // Lets the reload begin, so that the wait does not take the city still standing for the new
    // one.
    RunFrames(2);
    WaitUntilReady();
    EXPECT_TRUE(Logged().TakeError("This step fails"));
}

TEST_F(Startup, AServerWhoseClockWasPutBackIsFollowedByAReload) {
    StartGame();
    const Lifetime world = GetContext().Binder().GetLifetime();
    // Setting the game's clock an hour ahead has the same effect as a server whose clock went back
    // an hour.
    Get<ITimerManager>().Init(Get<ITimerManager>().CurrentUTC() + 3600);
    WaitUntil("the reload", [&] { return !world.IsAlive(); });
    WaitUntilReady();
}

TEST_F(Startup, AShortPauseMovesTheClockOnAndALongOneReloadsTheCity) {
    StartGame();
    const Scope test;
    int reloads = 0;
    Get<SignalReloadApplication>().AddListener(test, [&] { ++reloads; });
    const int64_t before = Get<ITimerManager>().CurrentUTC();
    bool hasEnded = false;
    // Fifty seconds end within the pause of 59, so the timer has to be over right after it.
    Get<ITimerManager>().StartServerTimer(50.0f, {test, [&] { hasEnded = true; }});

    Pause(59);
    RunFrames();
    EXPECT_EQ(reloads, 0);
    EXPECT_TRUE(hasEnded);
    EXPECT_NEAR(Get<ITimerManager>().CurrentUTC() - before, 59, 1);

    // A sleep of the machine is announced by nobody.
    Clock().Advance(59);
    RunFrames(2);
    EXPECT_EQ(reloads, 0);
    // The sleep adds to the pause: 59 + 59 = 118. Neither reaches the limit by itself, and they
    // are not summed towards it.
    EXPECT_NEAR(Get<ITimerManager>().CurrentUTC() - before, 118, 2);

    const server::PlayerSnapshot city = Server().Snapshot();
    const float volume = MusicVolume();
    Pause(60);
    // One second more than before is enough for a reload, and the further frames must not ask for
    // a second one.
    RunFrames(5);
    EXPECT_EQ(reloads, 1);
    EXPECT_TRUE(IsLoaderShown());
    EXPECT_LT(MusicVolume(), volume) << "it fades out";
    // Waits for the new start to begin first, as the old city may otherwise still pass for ready.
    WaitUntil("the new start",
              [&] { return Get<GameLoadingModel>().LoadingState.Value() == GameLoadingState::Startup; });
    WaitUntilReady();
    EXPECT_EQ(Server().Snapshot().Id, city.Id);
    EXPECT_GT(MusicVolume(), 0);
}

TEST_F(Startup, TimersEndAtATickAndAnEndedOneCannotTouchItsSuccessor) {
    StartGame();
    auto& timers = Get<ITimerManager>();
    const Scope test;
    std::string heard;

    TimerRef first;
    // Even a timer of zero length does not end inside this call but at the next tick, so nothing
    // is heard yet. Its end cancels itself and starts a successor.
    first = timers.StartServerTimer(0.0f, {test, [&] {
                                               heard += "first ";
                                               first->CancelTimer();
                                               timers.StartServerTimer(
                                                   3.0f, {test, [&] { heard += "second"; }},
                                                   {test, [&](float passed) { heard += fmt::format("{} ", passed); }});
                                           }});
    EXPECT_EQ(heard, "");
    RunFor(1.1, 0.05);
    // The first timer is long over; cancelling it now must leave the second one running.
    first->CancelTimer(true);
    RunFor(3.3, 0.05);
    // The second timer reports 1 and 2 as it goes, and its third tick brings the end in place of a
    // 3.
    EXPECT_EQ(heard, "first 1 2 second");
}

TEST_F(Startup, TheClockResynchronisesAgainAfterAnUnreadableAnswer) {
    StartGame();
    Server().ClearRequests();
    Pause(1);
    WaitForServer();
    // Read from the log, so the test holds whatever path the clock request uses.
    const std::string path = Server().Requests().at(0).Path;

    Server().Inject({.Path = path, .Kind = server::FaultKind::GarbledBody});
    for (int resume = 0; resume < 2; ++resume) {
        Pause(1);
        WaitForServer();
    }
    EXPECT_TRUE(Logged().TakeError(""));
    // One request from the first pause and one from each of the two resumes: the unreadable answer
    // to the second must not keep the third from being sent.
    EXPECT_EQ(RequestsFor(path), 3);
}

}  // namespace

}  // namespace tarvello
